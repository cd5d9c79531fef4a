import { Component, inject, input, output } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { DialogTitleDirective } from './dialog-title.directive';

/**
 * What a component opened with `DialogService.open` puts around its content: title, "Cancel", and the one button that
 * acts, which Enter presses too. The component itself closes the dialog, once its save has succeeded:
 * <dialog-frame title="…" confirmText="…Save" [canConfirm]="form().valid()" (confirm)="onSave()">…</dialog-frame>
 */
@Component({
  selector: 'dialog-frame',
  imports: [DialogTitleDirective, TranslatePipe],
  templateUrl: './dialog-frame.component.html',
  styleUrl: './dialog-frame.component.css',
})
export class DialogFrameComponent {
  protected readonly modal = inject(NgbActiveModal);

  /** Translation keys. */
  readonly title = input.required<string>();
  /** Without one the dialog only shows something, and closes. */
  readonly confirmText = input<string>();
  readonly canConfirm = input(true);
  readonly isBusy = input(false);
  readonly confirm = output<void>();

  constructor() {
    inject(KitStyles);
  }

  protected onSubmit(event: Event): void {
    event.preventDefault();
    if (this.canConfirm() && !this.isBusy()) this.confirm.emit();
  }
}
