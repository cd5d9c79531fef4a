import { Component, computed, ElementRef, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { BrowserSteps } from './browser-back';

/** A record's name or a translation key; with an icon only that one shows. */
export type WidgetCrumb = string | { readonly icon?: string; readonly text: string };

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
          (click)="onBack()"
        >
          <i class="fa fa-chevron-left"></i>
        </button>
      }
      <span class="bread-crumbs">
        @for (crumb of shown(); track $index) {
          <span>
            @if (crumb.icon) {
              <i class="fa" role="img" [class]="crumb.icon" [attr.aria-label]="crumb.text | translate"></i>
            } @else {
              {{ crumb.text | translate }}
            }
            {{ $last ? '' : '/' }}
          </span>
          {{ ' ' }}
        }
      </span>
      <ng-content />
    </div>
  `,
})
export class WidgetMenuComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly steps = inject(BrowserSteps);

  readonly crumbs = input.required<readonly WidgetCrumb[]>();
  readonly canGoBack = input(true);
  readonly backText = input('widget-menu.component.ts.Back');
  /** Something is being sent: the screen stays until it is done. */
  readonly disabled = input(false);
  readonly back = output<void>();
  protected readonly shown = computed(() =>
    this.crumbs().map((crumb) => (typeof crumb === 'string' ? { icon: undefined, text: crumb } : crumb)),
  );

  constructor() {
    inject(KitStyles);
  }

  protected async onBack(): Promise<void> {
    if (await this.steps.mayClose(this.element)) this.back.emit();
  }
}
