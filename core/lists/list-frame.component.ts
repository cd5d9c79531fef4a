import { NgTemplateOutlet } from '@angular/common';
import {
  afterRenderEffect,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  model,
  output,
  type Signal,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
  type WritableSignal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PermissionRight } from '@velko/records/plugin';
import { standAt } from '../keyboard/stand-at';
import { localStore } from '../storage/browser-store';
import { KitStyles } from '../styles/kit/kit-styles';
import type { Reading } from './loaded';
import { LoadingStateComponent } from './loading-state.component';
import { PaginationComponent } from './pagination.component';

/** How a list's records are shown. */
const VIEWS = {
  map: { icon: 'fa-map-marker', text: 'list-frame.component.html.Map' },
  calendar: { icon: 'fa-calendar', text: 'list-frame.component.html.Calendar' },
  cards: { icon: 'fa-th-large', text: 'list-frame.component.html.Cards' },
  rows: { icon: 'fa-bars', text: 'list-frame.component.html.Rows' },
  list: { icon: 'fa-bars', text: 'list-frame.component.html.List' },
} as const;
export type ListViewMode = keyof typeof VIEWS;

/** A list as its frame shows it: `wholeList`, `recordList` and `loadedPage` make one. */
export interface FramedList extends Reading {
  readonly isEmpty: Signal<boolean>;
  /** A search or filter has left nothing of it. */
  readonly hasNoHit: Signal<boolean>;
  readonly search: WritableSignal<string>;
  readonly viewMode: WritableSignal<ListViewMode>;
  /** The list arrives page by page. */
  readonly pages?: ListPages;
  /** What the list does with its records, where it doesn't leave that to its screen. */
  can?(right: PermissionRight): boolean;
  create?(): unknown;
  delete?(record: unknown): unknown;
}
export interface ListPages {
  readonly totalItems: Signal<number>;
  readonly pageSize: number;
  /** Counted from 1. */
  readonly page: WritableSignal<number>;
}

/**
 * The frame that all list screens share: new-record button, search, cards or rows, and what stands in for the items:
 * <list-frame [of]="coupons" …>@for (coupon of coupons.shown(); …) { <list-item …> }</list-frame>
 * Further tools are given by attribute: `listStart` stands before the search, `listTools` is joined to it, `listActions`
 * concern the whole list and stand at the right, `listLine` is a line of its own below, `listEmpty` helps an empty list on.
 * A map or calendar comes with `listView`, and is there even for an empty list: @if (viewMode() === 'map') { <… listView /> }
 */
@Component({
  selector: 'list-frame',
  imports: [LoadingStateComponent, NgTemplateOutlet, PaginationComponent, TranslatePipe],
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
  /** What stands where a search or filter has left nothing. */
  readonly noHitText = input('list-frame.component.html.Nothing fits the search or filter');

  readonly hasSearch = input(true);
  readonly searchText = input('list-frame.component.html.Search');
  /** With one there is nothing to switch. */
  readonly views = input<readonly ListViewMode[]>(['cards', 'rows']);
  /** Another glyph for the map, where places have one of their own. */
  readonly mapIcon = input<string>(VIEWS.map.icon);
  /** The items come in groups, each in a `cards-container` or `rows-container` of its own. */
  readonly isGrouped = input(false);
  /** Page numbers stand below the list; for those who turn many pages above it, too. */
  readonly hasPagesAbove = input(false);

  readonly of = input<FramedList>();
  /** What `of` tells, one by one, for a list that its screen puts together. Without a `reading` it is there already. */
  readonly reading = input<Reading>();
  readonly isEmpty = input(false);
  readonly hasNoHit = input(false);
  readonly search = model('');
  readonly viewMode = model<ListViewMode>('cards');

  /** Whoever may not create records still sees that it can be done. */
  readonly canCreate = input(true);
  /** The button for a new record was pressed. */
  readonly create = output<void>();
  protected readonly kinds = computed(() => ({ ...VIEWS, map: { ...VIEWS.map, icon: this.mapIcon() } }));

  private readonly own: FramedList = {
    isLoading: computed(() => !!this.reading()?.isLoading()),
    hasFailed: computed(() => !!this.reading()?.hasFailed()),
    reload: () => this.reading()?.reload(),
    isEmpty: this.isEmpty,
    hasNoHit: this.hasNoHit,
    search: this.search,
    viewMode: this.viewMode,
  };
  readonly shown = computed(() => this.of() ?? this.own);
  protected readonly mayCreate = computed(() => this.shown().can?.('create') ?? this.canCreate());
  /** How the items are shown: as chosen, or in the first way where the list doesn't offer that one. */
  readonly view = computed(() => {
    const chosen = this.shown().viewMode();
    return this.views().includes(chosen) ? chosen : (this.views()[0] ?? chosen);
  });
  protected readonly isList = computed(() => ['cards', 'rows', 'list'].includes(this.view()));

  protected readonly isBlank = computed(() => this.shown().isEmpty() || this.shown().hasNoHit());
  protected readonly blankText = computed(() => (this.shown().hasNoHit() ? this.noHitText() : this.emptyText()));

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly items = viewChild<ElementRef<HTMLElement>>('items');
  /** Another page was asked for, and isn't there yet. */
  private readonly isTurning = signal(false);

  constructor() {
    inject(KitStyles);
    effect(() => {
      const key = this.key();
      const stored = key && localStore.getItem(key);
      const view = this.views().find((each) => each === stored);
      if (view) untracked(() => this.shown().viewMode.set(view));
    });
    // A page is turned at its end, and read from its beginning.
    afterRenderEffect({
      read: () => {
        if (!this.isTurning() || this.shown().isLoading() || this.shown().hasFailed()) return;
        this.isTurning.set(false);
        const items = this.items()?.nativeElement;
        if (!items || items.getBoundingClientRect().top >= 0) return;
        this.element.scrollIntoView();
        standAt(items);
      },
    });
  }

  protected onCreate(): void {
    this.shown().create?.();
    this.create.emit();
  }
  protected turnTo(page: number): void {
    this.shown().pages!.page.set(page);
    this.isTurning.set(true);
  }
  protected setViewMode(mode: ListViewMode): void {
    this.shown().viewMode.set(mode);
    const key = this.key();
    if (key) localStore.setItem(key, mode);
  }
  private key(): string | undefined {
    const list = this.list();
    return this.viewKey() ?? (list && `ListViewMode_${list}`);
  }
}
