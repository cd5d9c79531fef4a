import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChild,
  inject,
  input,
  model,
  signal,
  TemplateRef,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { FormValueControl } from '@angular/forms/signals';
import { NgLabelTemplateDirective, NgOptionTemplateDirective, NgSelectComponent } from '@ng-select/ng-select';
import { TranslatePipe } from '@ngx-translate/core';
import type { Reading } from '../lists/loaded';
import { FormFieldComponent } from './form-field.component';

export type SelectId = string | number;
export interface SelectItem {
  readonly id: SelectId;
  /** Shown as it stands. */
  readonly text: string;
  /** A picture's address. */
  readonly picture?: string | null;
  /** A glyph's class: "fa-coffee". */
  readonly icon?: string | null;
}
export type SelectValue = SelectId | readonly SelectId[] | null;

let count = 0;

/**
 * A select box with search. Its value is the id of the chosen item, or a list of ids when several can be chosen. What each
 * item of the open list holds besides is given as a template: <ng-template let-item>…</ng-template>
 */
@Component({
  selector: 'select-control',
  imports: [
    FormsModule,
    NgLabelTemplateDirective,
    NgOptionTemplateDirective,
    NgSelectComponent,
    NgTemplateOutlet,
    TranslatePipe,
  ],
  templateUrl: './select-control.component.html',
  styleUrl: './select-control.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class SelectControlComponent<V extends SelectValue> implements FormValueControl<V> {
  readonly value = model<V>(null as V);
  readonly disabled = input(false);
  readonly items = input.required<readonly SelectItem[]>();
  readonly isMultiple = input(false);
  readonly isClearable = input(false);
  /** What the items are read from. Until it has answered, "Nothing found" would not be true. */
  readonly of = input<Reading>();
  /** New entries can be typed, all or those that pass; their text is their id. */
  readonly canAdd = input<boolean | ((text: string) => boolean)>(false);
  /** A translation key. */
  readonly placeholder = input('');
  /** A class for the open list. */
  readonly listClass = input('');
  protected readonly itemTools = contentChild(TemplateRef);

  /** The list opens inside the control: a dialog would hide it from screen readers anywhere else. */
  protected readonly panelId = `select-${++count}`;
  /** A new entry while it is typed. It counts already: a "Save" that waits for a change can be pressed. */
  private readonly typed = signal<string | undefined>(undefined);
  private readonly chosen = computed(() => {
    const value = this.value();
    return Array.isArray(value) ? (value.filter((id) => id !== this.typed()) as unknown as V) : value;
  });
  /** With those that were typed before. */
  protected readonly allItems = computed(() => {
    const items = this.items();
    const typed = this.canAdd() ? ([this.chosen() ?? []].flat() as SelectId[]) : [];
    const unknown = typed.filter((id) => id !== '' && !items.some((item) => item.id === id));
    return [...items, ...unknown.map((id) => ({ id, text: String(id) }))];
  });
  /** A single value that is not among the items yet, or no more, leaves the control empty. */
  protected readonly shownValue = computed(() => {
    const value = this.chosen();
    return this.isMultiple() || this.allItems().some(({ id }) => id === value) ? value : null;
  });
  protected readonly term = signal('');
  protected readonly addsEntry = computed(() => {
    const canAdd = this.canAdd();
    return typeof canAdd === 'function' ? canAdd(this.term().trim()) : canAdd;
  });
  private readonly select = viewChild.required(NgSelectComponent);

  constructor() {
    const field = inject(FormFieldComponent, { optional: true });
    afterNextRender(() => field?.control.set(this.select().searchInput().nativeElement));
  }

  focus(): void {
    this.select().focus();
  }
  close(): void {
    this.select().close();
  }
  protected onChoose(value: V): void {
    this.typed.set(undefined);
    this.value.set(value);
  }
  protected onType(term: string): void {
    this.term.set(term);
    const chosen = this.chosen();
    if (!this.isMultiple() || !this.canAdd()) return;
    const text = term.trim();
    const isKnown = this.allItems().some((item) => item.text.toLowerCase() === text.toLowerCase());
    const typed = text && this.addsEntry() && !isKnown ? text : undefined;
    if (typed === this.typed()) return;
    this.typed.set(typed);
    this.value.set([...((chosen ?? []) as readonly SelectId[]), ...(typed ? [typed] : [])] as unknown as V);
  }
  /** What could not be read is asked for again. */
  protected onOpen(): void {
    const items = this.of();
    if (items?.hasFailed()) items.reload();
  }
  /** Escape takes back what was typed. */
  protected onClose(): void {
    if (this.typed() !== undefined && !this.select().searchTerm) this.onChoose(this.chosen());
  }
  /** What was typed counts as well when the member goes on without Enter. */
  protected onLeave(): void {
    const select = this.select();
    if (select.showAddTag) select.selectTag();
    else if (this.typed() !== undefined) this.onChoose(this.value()); // the page has yet to draw that it can be added
  }
  protected readonly onKey = (event: KeyboardEvent): boolean => {
    if (event.key === 'Tab') this.onLeave();
    if (event.key === 'Escape' && this.select().isOpen()) event.stopPropagation(); // it closes the list, and nothing around it
    return true;
  };
  protected readonly addEntry = (text: string): SelectItem => ({ id: text.trim(), text: text.trim() });
}
