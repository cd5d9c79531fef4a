import { CdkTrapFocus } from '@angular/cdk/a11y';
import { CdkConnectedOverlay } from '@angular/cdk/overlay';
import { Component, input, output } from '@angular/core';

/**
 * What a control opens beneath itself. The keyboard moves into it and back to the control afterwards. Place it in an
 * `@if` that follows `closed`.
 */
@Component({
  selector: 'control-popup',
  imports: [CdkConnectedOverlay, CdkTrapFocus],
  template: `
    <ng-template
      cdkConnectedOverlay
      cdkConnectedOverlayUsePopover="inline"
      [cdkConnectedOverlayOpen]="true"
      [cdkConnectedOverlayOrigin]="origin()"
      [cdkConnectedOverlayPush]="true"
      [cdkConnectedOverlayDisposeOnNavigation]="true"
      [cdkConnectedOverlayViewportMargin]="8"
      (overlayOutsideClick)="onOutsideClick($event)"
      (detach)="closed.emit()"
    >
      <div
        class="control-popup"
        role="dialog"
        tabindex="-1"
        cdkTrapFocus
        cdkTrapFocusAutoCapture
        [attr.aria-label]="title()"
        (keydown.escape)="onEscape($event)"
        (keydown.enter)="onEnter($event)"
      >
        <ng-content />
      </div>
    </ng-template>
  `,
  styleUrl: './control-popup.component.css',
})
export class ControlPopupComponent {
  /** The control beneath which it opens. */
  readonly origin = input.required<HTMLElement>();
  readonly title = input.required<string>();
  readonly closed = output<void>();

  protected onOutsideClick({ target }: MouseEvent): void {
    if (!this.origin().contains(target as Node)) this.closed.emit(); // the control's own button closes it by itself
  }
  protected onEnter(event: Event): void {
    if (event.target instanceof HTMLInputElement) event.preventDefault(); // else it would send the form around it
  }
  protected onEscape(event: Event): void {
    event.preventDefault(); // else it would also close the dialog in which the control stands
    event.stopPropagation();
    this.closed.emit();
  }
}
