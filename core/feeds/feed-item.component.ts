import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import { linkAddress } from '../markup/addresses';
import { HtmlPipe } from '../markup/html.pipe';
import { OutsideLinkDirective } from '../phone/outside-link.directive';
import { TimeAgoPipe } from '../pipes/time-ago.pipe';

/** An item of an RSS feed. Title and description are HTML of a stranger. */
export interface FeedItem {
  readonly title?: string | null;
  readonly description?: string | null;
  readonly link?: string | null;
  readonly pubDate?: string | null;
  readonly author?: string | null;
}

@Component({
  selector: 'feed-item',
  imports: [HtmlPipe, NgTemplateOutlet, OutsideLinkDirective, TimeAgoPipe],
  templateUrl: './feed-item.component.html',
  styleUrl: './feed-item.component.css',
})
export class FeedItemComponent {
  readonly item = input.required<FeedItem>();
  /** Whose colours a phone puts around the page that the item leads to. */
  readonly applet = input<Applet>();
  readonly isDateLast = input(false);
  protected readonly linkAddress = linkAddress;
}
