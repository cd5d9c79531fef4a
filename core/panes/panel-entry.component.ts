import { NgTemplateOutlet } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PressOnceDirective } from '../forms/press-once.directive';

/**
 * One of the records in a panel: its name to open it, and once it is open its settings, in its place. A `panel-entries` list
 * holds them: <li panelEntry icon="fa-font" [name]="…" [isOpen]="…" (open)="…" (delete)="…">…</li>
 */
@Component({
  selector: 'li[panelEntry]',
  imports: [NgTemplateOutlet, PressOnceDirective, TranslatePipe],
  template: `
    @if (isOpen()) {
      <header><i class="fa" [class]="icon()"></i>{{ name() }}<ng-container [ngTemplateOutlet]="deletion" /></header>
      <ng-content />
    } @else {
      <button type="button" class="name" (click)="open.emit()">
        @if (picture(); as address) {
          <img [src]="address" alt="" />
        } @else {
          <i class="fa" [class]="icon()"></i>
        }
        <span class="name-label">{{ name() }}</span>
      </button>
      <ng-container [ngTemplateOutlet]="deletion" />
    }
    <ng-template #deletion>
      <button
        pressOnce
        type="button"
        class="icon-btn delete"
        [title]="'field-designer.component.html.Delete' | translate"
        [disabled]="!canDelete()"
        (click)="delete.emit()"
      >
        <i class="fa fa-trash-o"></i>
      </button>
    </ng-template>
  `,
  styles: `
    img {
      width: min(3.25rem, 24%);
      height: 2.25rem;
      flex: none;
      border-radius: var(--v-radius-sm);
      object-fit: cover;
    }
    :host:has(img) {
      min-height: 3.25rem;
    }
  `,
  host: { class: 'panel-entry', '[class.active]': 'isOpen()' },
})
export class PanelEntryComponent {
  /** As it is shown. */
  readonly name = input.required<string>();
  /** A glyph's class. */
  readonly icon = input.required<string>();
  /** Stands in the glyph's place: an address. */
  readonly picture = input<string | null>();
  readonly isOpen = input(false);
  readonly canDelete = input(true);
  readonly open = output();
  readonly delete = output();
}
