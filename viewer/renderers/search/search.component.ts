import { Component, computed, inject, input, signal, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address, query } from '@velko/core/api/address';
import { loaded } from '@velko/core/lists/loaded';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { AppletLinkDirective } from '../../page/applet-link.directive';
import { VIEWER_PROGRAM } from '../../program/viewer-program';
import { AppGlobals } from '../../session/app-globals';
import { TeaserPipe } from '../teaser.pipe';

const SHORTEST_TERM = 3;

/** Finds objects of the applet while the visitor types. */
@Component({
  selector: 'search',
  imports: [AppletLinkDirective, HtmlPipe, SafePipe, TeaserPipe, TranslatePipe],
  templateUrl: './search.component.html',
  styleUrl: './search.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class SearchComponent {
  private readonly globals = inject(AppGlobals);
  private readonly program = inject(VIEWER_PROGRAM);

  readonly applet = input<Applet>();
  /** What each result shows beside its name: "text", "icon", "thumbnail" or "puff". */
  readonly viewMode = input('text');
  readonly placeholder = input<string>();
  readonly allowFreeTextSearch = input(false);
  readonly style = input<string | null>();

  protected readonly term = signal('');
  private readonly path = computed(() => {
    const applet = this.applet();
    const searchTerm = this.term();
    if (!applet || searchTerm.length < SHORTEST_TERM) return undefined;
    const publishingChannel = this.globals.publishingChannel() ?? '';
    const values = { searchTerm, useFreeTextSearch: `${!!this.allowFreeTextSearch()}`, publishingChannel };
    return address`api/appletobjects/${applet.url}` + query(values);
  });
  /** Undefined until something was searched for. */
  protected readonly objects = loaded<string, AppletObject[] | undefined>(
    this.path,
    (path) => this.program.get<AppletObject[]>(path),
    undefined,
    { keepsLast: () => true },
  );
}
