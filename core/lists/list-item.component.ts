import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, ViewEncapsulation } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { PressOnceDirective } from '../forms/press-once.directive';
import { type BarColors, OutsideLinkDirective } from '../phone/outside-link.directive';
import { ListFrameComponent } from './list-frame.component';

/**
 * One record of a list, as a card or a row. The whole item opens the record; what else can be done with it stands in the
 * foot: <list-item … deleteText="…Delete" (delete)="…">Created: …<button itemActions class="icon-btn">…</button></list-item>
 */
@Component({
  selector: 'list-item',
  imports: [NgTemplateOutlet, OutsideLinkDirective, PressOnceDirective, RouterLink, TranslatePipe],
  templateUrl: './list-item.component.html',
  styleUrl: './list-item.component.css',
  encapsulation: ViewEncapsulation.None,
  host: {
    role: 'listitem',
    '[class.card]': 'isCard()',
    '[class.row]': '!isCard()',
    '[class.with-picture]': 'hasPicture()',
    '[class.selected]': 'isSelected()',
    '[attr.aria-current]': 'isSelected() || null',
  },
})
export class ListItemComponent {
  private readonly frame = inject(ListFrameComponent);

  readonly name = input.required<string>();
  /** Stands before the name, in a column of its own: a contact's, an order's. */
  readonly number = input<string | number | null>();
  /** Where the record opens; without one the item is no link. */
  readonly link = input<string | readonly unknown[]>();
  /** An address outside the program: it opens beside it, on a phone under a bar in these colours. */
  readonly outsideLink = input<string>();
  readonly colorsOf = input<BarColors>();
  /** The record has no address: the screen opens it itself. */
  readonly isButton = input(false);
  /** What the button opens stands right below the item. */
  readonly isExpanded = input<boolean>();
  readonly open = output<void>();
  /** The card's large picture. Null keeps its place for records of a kind that has pictures; undefined is none at all. */
  readonly picture = input<string | null>();
  /** A small picture beside the name. */
  readonly logo = input<string | null>();
  /** Stands in for a missing picture: a glyph, else the name's first letter. */
  readonly icon = input<string | null>();
  readonly color = input<string | null>();
  readonly textColor = input<string | null>();
  /** The record is the one in use. */
  readonly isSelected = input(false);
  /** The bin's title: a translation key. Without one there is no bin. */
  readonly deleteText = input<string>();
  /** What the bin deletes, where the list does that itself. */
  readonly record = input<unknown>();
  /** Whoever may not delete still sees that it can be done. */
  readonly canDelete = input(true);
  readonly delete = output<void>();
  protected readonly mayDelete = computed(() => this.canDelete() && this.frame.shown().can?.('delete') !== false);

  protected readonly isCard = computed(() => this.frame.view() === 'cards');
  protected readonly hasPicture = computed(() => this.isCard() && this.picture() !== undefined);
  protected readonly letter = computed(() => [...this.name().trim()][0]?.toUpperCase());

  protected onDelete(): void {
    if (this.record()) this.frame.shown().delete?.(this.record());
    this.delete.emit();
  }
}
