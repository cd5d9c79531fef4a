import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { NgbModalOptions } from '@ng-bootstrap/ng-bootstrap/modal';
import type { Answer, Question } from './confirm-dialog.component';

/** Asks and shows in windows of their own. What draws them is loaded with the first one. */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);

  /** The answer, with what was ticked or chosen; undefined after "Cancel". */
  async confirm(question: Question): Promise<Answer | undefined> {
    const { ConfirmDialogComponent } = await import('./confirm-dialog.component');
    const options = { centered: true, modalDialogClass: 'modal-question' };
    return this.show(ConfirmDialogComponent, (dialog) => dialog.question.set(question), options);
  }

  /** Asks before a delete; true only after "OK". */
  async confirmDelete(title: string): Promise<boolean> {
    const text = 'confirm-dialog.component.html.This cannot be undone.';
    return (await this.confirm({ title, text, isDestructive: true })) !== undefined;
  }

  /**
   * Shows a component with a `dialog-frame` in a window. `prepare` hands it what it works on. Delivers what the
   * component closes its `NgbActiveModal` with; undefined after "Cancel".
   */
  open<R, C = unknown>(component: Type<C>, prepare?: (dialog: C) => void, size?: 'lg' | 'xl'): Promise<R | undefined> {
    // A click beside the window must not lose what was typed in it.
    return this.show(component, prepare, { size, backdrop: 'static', centered: true, scrollable: true });
  }

  private async show<R, C>(component: Type<C>, prepare: ((dialog: C) => void) | undefined, options: NgbModalOptions) {
    const { NgbModal } = await import('@ng-bootstrap/ng-bootstrap/modal');
    const dialog = this.injector.get(NgbModal).open(component, options);
    prepare?.(dialog.componentInstance as C);
    return dialog.result.catch(() => undefined) as Promise<R | undefined>;
  }
}
