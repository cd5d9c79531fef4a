import { inject, Injectable, Injector, type Type } from '@angular/core';
import type { NgbModalOptions } from '@ng-bootstrap/ng-bootstrap/modal';
import { NotificationService } from '../notifications/notification.service';
import type { Answer, Question } from './confirm-dialog.component';

/** Asks and shows in windows of their own. What draws them is loaded with the first one. */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);
  private readonly notifications = inject(NotificationService);

  /** The answer, with what was ticked or chosen; undefined after "Cancel". */
  confirm(question: Question): Promise<Answer | undefined> {
    const component = import('./confirm-dialog.component').then((m) => m.ConfirmDialogComponent);
    const options = { centered: true, modalDialogClass: 'modal-question' };
    return this.start(component, (dialog) => dialog.question.set(question), options);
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
    return this.start(component, prepare, { size, backdrop: 'static', centered: true, scrollable: true });
  }
  /** As `open`, for a component that takes nothing in: a click beside it closes it too. */
  async show<C>(component: Type<C>, prepare?: (dialog: C) => void): Promise<void> {
    await this.start(component, prepare, { centered: true, scrollable: true });
  }

  private async start<R, C>(
    component: Type<C> | Promise<Type<C>>,
    prepare: ((dialog: C) => void) | undefined,
    options: NgbModalOptions,
  ): Promise<R | undefined> {
    const parts = Promise.all([component, import('@ng-bootstrap/ng-bootstrap/modal')]);
    const [content, modal] = await parts.catch((failure: unknown) => {
      this.notifications.toastrError(failure);
      return [];
    });
    if (!content || !modal) return undefined;
    const dialog = this.injector.get(modal.NgbModal).open(content, options);
    prepare?.(dialog.componentInstance as C);
    return dialog.result.catch(() => undefined) as Promise<R | undefined>;
  }
}
