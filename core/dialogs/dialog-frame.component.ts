import { Component, computed, inject, input, output, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { SaveObstacleComponent } from '../panes/save-obstacle.component';
import type { Saving } from '../panes/saved-form';
import { UnsavedWorkService } from '../panes/unsaved-work.service';
import { DialogExit } from './dialog-exit';
import { DialogTitleDirective } from './dialog-title.directive';

/**
 * What a component opened with `DialogService.open` puts around its content: title, "Cancel", and the one button that
 * acts, which Enter presses too. The component itself closes the dialog, once its save has succeeded:
 * <dialog-frame title="…" confirmText="…Save" [canConfirm]="form().valid()" (confirm)="onSave()">…</dialog-frame>
 * A picture before the title has the attribute `titleStart`.
 */
@Component({
  selector: 'dialog-frame',
  imports: [DialogTitleDirective, SaveObstacleComponent, TranslatePipe],
  templateUrl: './dialog-frame.component.html',
  styleUrl: './dialog-frame.component.css',
  host: {
    '[attr.title]': 'null', // else the key given as `title` would also be a tooltip
    '(input)': 'isTyped.set(true)',
  },
})
export class DialogFrameComponent {
  private readonly exit = inject(DialogExit);
  protected readonly modal = inject(NgbActiveModal);

  /** Translation keys. */
  readonly title = input.required<string>();
  /** Without one the dialog only shows something, and closes. */
  readonly confirmText = input<string>();
  readonly canConfirm = input(true);
  readonly isBusy = input(false);
  readonly confirm = output<void>();
  /** A form that the button saves: it then needs none of the three above. */
  readonly saving = input<Saving>();

  protected readonly isOpen = computed(() => this.saving()?.canSave() ?? (this.canConfirm() && !this.isBusy()));

  protected readonly isTyped = signal(false);

  constructor() {
    inject(KitStyles);
    const unsavedWork = inject(UnsavedWorkService);
    this.exit.mayClose = () => {
      const isLost = !!this.confirmText() && (this.saving()?.hasChanges() ?? this.isTyped());
      return !isLost || unsavedWork.mayGiveUp();
    };
  }

  /** Whoever presses "Cancel" means it. */
  protected onCancel(): void {
    this.exit.mayClose = () => true;
    this.modal.dismiss();
  }

  protected onSubmit(event: Event): void {
    event.preventDefault();
    if (!this.isOpen()) return;
    void this.saving()?.save();
    this.confirm.emit();
  }
}
