import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import type { Applet } from '@velko/records/applet';
import { linkAddress } from '../markup/addresses';
import { OutsideTextDirective } from '../markup/outside-text.directive';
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
  imports: [NgTemplateOutlet, OutsideLinkDirective, OutsideTextDirective, TimeAgoPipe],
  templateUrl: './feed-item.component.html',
  styleUrl: './feed-item.component.css',
})
export class FeedItemComponent {
  readonly item = input.required<FeedItem>();
  /** Some feeds nest a link or a title, or leave it out by an empty element: the rest is shown without it. */
  protected readonly texts = computed<FeedItem>(() => {
    const parts = Object.entries(this.item()).filter(([, part]) => ['string', 'number'].includes(typeof part));
    return Object.fromEntries(parts.map(([name, text]) => [name, String(text)]));
  });
  /** Whose colours a phone puts around the page that the item leads to. */
  readonly applet = input<Applet>();
  readonly isDateLast = input(false);
  protected readonly linkAddress = linkAddress;
}
