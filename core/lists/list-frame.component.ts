import { Component, effect, input, model, output, untracked, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { localStore } from '../storage/browser-store';
import { LoadingStateComponent } from './loading-state.component';

export type ListViewMode = 'cards' | 'rows';

/**
 * The frame that all list screens share: new-record button, search, cards or rows, and what stands in for the items.
 * The items are `list-item`s. More tools for the bar are given with the attribute `listTools`.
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
  /** Translation keys, in the words of the screen itself. */
  readonly newText = input<string>();
  readonly fetchingText = input.required<string>();
  readonly emptyText = input.required<string>();

  readonly hasSearch = input(true);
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
  protected readonly modes = ['cards', 'rows'] as const;
  protected readonly reading = { hasFailed: this.hasFailed, reload: () => this.retry.emit() };

  constructor() {
    effect(() => {
      const key = this.key();
      const stored = key && localStore.getItem(key);
      if (stored === 'cards' || stored === 'rows') untracked(() => this.viewMode.set(stored));
    });
  }

  protected setViewMode(mode: ListViewMode): void {
    this.viewMode.set(mode);
    const key = this.key();
    if (key) localStore.setItem(key, mode);
  }
  private key(): string | undefined {
    const list = this.list();
    return list && `ListViewMode_${list}`;
  }
}
