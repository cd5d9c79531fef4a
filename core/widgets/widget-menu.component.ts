import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/**
 * The head of a widget with several screens: the way back, where one is, and at the right an action or nothing:
 * <widget-menu [crumbs]="[contact().name, 'Properties']" (back)="onBack()"><button class="icon-btn">…</button></widget-menu>
 */
@Component({
  selector: 'widget-menu',
  imports: [TranslatePipe],
  template: `
    <div class="widget-menu">
      @if (canGoBack()) {
        <button
          type="button"
          class="icon-btn"
          [disabled]="disabled()"
          [attr.aria-label]="backText() | translate"
          (click)="back.emit()"
        >
          <i class="fa fa-chevron-left"></i>
        </button>
      }
      <span class="bread-crumbs">
        @for (crumb of crumbs(); track $index) {
          <span>{{ crumb | translate }}{{ $last ? '' : ' /' }}</span>
          {{ ' ' }}
        }
      </span>
      <ng-content />
    </div>
  `,
})
export class WidgetMenuComponent {
  /** Names of records, or translation keys. */
  readonly crumbs = input.required<readonly string[]>();
  readonly canGoBack = input(true);
  readonly backText = input('widget-menu.component.ts.Back');
  /** Something is being sent: the screen stays until it is done. */
  readonly disabled = input(false);
  readonly back = output<void>();

  constructor() {
    inject(KitStyles);
  }
}
