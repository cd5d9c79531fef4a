import { Component, computed, effect, inject, input, model, output, untracked, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { localStore } from '../storage/browser-store';
import { KitStyles } from '../styles/kit/kit-styles';
import { LoadingStateComponent } from './loading-state.component';

/** How a list's records are shown. */
const VIEWS = {
  map: { icon: 'fa-map-marker', text: 'list-frame.component.html.Map' },
  calendar: { icon: 'fa-calendar', text: 'list-frame.component.html.Calendar' },
  cards: { icon: 'fa-th-large', text: 'list-frame.component.html.Cards' },
  rows: { icon: 'fa-bars', text: 'list-frame.component.html.Rows' },
} as const;
export type ListViewMode = keyof typeof VIEWS;

/**
 * The frame that all list screens share: new-record button, search, cards or rows, and what stands in for the items.
 * The items are `list-item`s. Further tools are given by attribute: `listStart` stands before the search, `listTools` is
 * joined to it, `listActions` concern the whole list and stand at the right, `listLine` is a line of its own below. A map
 * or calendar comes with `listView`, and is there even for an empty list: @if (viewMode() === 'map') { <… listView /> }
 */
@Component({
  selector: 'list-frame',
  imports: [LoadingStateComponent, TranslatePipe],
  templateUrl: './list-frame.component.html',
  styleUrl: './list-frame.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class ListFrameComponent {
  /** Keeps the choice of cards or rows in the browser under "ListViewMode_<list>". */
  readonly list = input<string>();
  /** The whole name under which it is kept, where that is another. */
  readonly viewKey = input<string>();
  /** Translation keys, in the words of the screen itself. */
  readonly newText = input<string>();
  readonly fetchingText = input.required<string>();
  readonly emptyText = input.required<string>();

  readonly hasSearch = input(true);
  readonly searchText = input('list-frame.component.html.Search');
  /** With one there is nothing to switch. */
  readonly views = input<readonly ListViewMode[]>(['cards', 'rows']);
  /** The items come in groups, each in a `cards-container` or `rows-container` of its own. */
  readonly isGrouped = input(false);

  readonly isLoading = input.required<boolean>();
  readonly isEmpty = input.required<boolean>();
  /** The list could not be read: says so, and offers to `retry`. */
  readonly hasFailed = input(false);
  readonly retry = output<void>();
  /** Whoever may not create records still sees that it can be done. */
  readonly canCreate = input(true);
  readonly search = model('');
  readonly viewMode = model<ListViewMode>('cards');
  /** The button for a new record was pressed. */
  readonly create = output<void>();
  protected readonly kinds = VIEWS;
  protected readonly isList = computed(() => this.viewMode() === 'cards' || this.viewMode() === 'rows');
  protected readonly reading = { hasFailed: this.hasFailed, reload: () => this.retry.emit() };

  constructor() {
    inject(KitStyles);
    effect(() => {
      const key = this.key();
      const stored = key && localStore.getItem(key);
      const view = this.views().find((each) => each === stored);
      if (view) untracked(() => this.viewMode.set(view));
    });
  }

  protected setViewMode(mode: ListViewMode): void {
    this.viewMode.set(mode);
    const key = this.key();
    if (key) localStore.setItem(key, mode);
  }
  private key(): string | undefined {
    const list = this.list();
    return this.viewKey() ?? (list && `ListViewMode_${list}`);
  }
}
