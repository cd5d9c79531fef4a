import { inject, Injectable } from '@angular/core';
import { NgbModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { type Answer, ConfirmDialogComponent, type Question } from './confirm-dialog.component';

@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly modals = inject(NgbModal);

  /** The answer, with what was ticked or chosen; undefined after "Cancel". */
  async confirm(question: Question): Promise<Answer | undefined> {
    const dialog = this.modals.open(ConfirmDialogComponent, {
      ariaLabelledBy: 'confirm-dialog-title',
      centered: true,
      modalDialogClass: 'modal-question',
    });
    (dialog.componentInstance as ConfirmDialogComponent).question.set(question);
    return dialog.result.catch(() => undefined) as Promise<Answer | undefined>;
  }

  /** Asks before a delete; true only after "OK". */
  async confirmDelete(title: string): Promise<boolean> {
    const text = 'confirm-dialog.component.html.This cannot be undone.';
    return (await this.confirm({ title, text, isDestructive: true })) !== undefined;
  }
}
