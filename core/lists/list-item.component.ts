import { Component, computed, inject, input, ViewEncapsulation } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ListFrameComponent } from './list-frame.component';

/**
 * One record of a list, as a card or a row. The whole item opens the record; its own actions stand in the foot:
 * <list-item …>Created: …<ng-container itemActions><button class="icon-btn delete">…</button></ng-container></list-item>
 */
@Component({
  selector: 'list-item',
  imports: [RouterLink],
  templateUrl: './list-item.component.html',
  encapsulation: ViewEncapsulation.None,
  host: { '[class.card]': 'isCard()', '[class.row]': '!isCard()' },
})
export class ListItemComponent {
  private readonly frame = inject(ListFrameComponent);

  readonly name = input.required<string>();
  /** Where the record opens; without one the item is no link. */
  readonly link = input<string | readonly unknown[]>();
  readonly picture = input<string | null>();
  /** A small picture beside the name. */
  readonly logo = input<string | null>();
  /** Stands in for a missing picture: a glyph, else the name's first letter. */
  readonly icon = input<string | null>();
  readonly color = input<string | null>();
  readonly textColor = input<string | null>();

  protected readonly isCard = computed(() => this.frame.viewMode() === 'cards');
  protected readonly letter = computed(() => this.name().trim().slice(0, 1).toUpperCase());
}
