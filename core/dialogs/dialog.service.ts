import { inject, Injectable, Injector, type Type } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import type { NgbModalOptions } from '@ng-bootstrap/ng-bootstrap/modal';
import { NotificationService } from '../notifications/notification.service';
import { filter } from 'rxjs';
import type { Answer, Question } from './confirm-dialog.component';
import { DialogExit } from './dialog-exit';

/** What draws the windows, and what asks and tells in them. */
async function loadParts() {
  const parts = [import('./confirm-dialog.component'), import('@ng-bootstrap/ng-bootstrap/modal')] as const;
  const [{ ConfirmDialogComponent }, { NgbModal }] = await Promise.all(parts);
  return { ConfirmDialogComponent, NgbModal };
}

/** Asks and shows in windows of their own. What draws them is loaded with the first one. */
@Injectable({ providedIn: 'root' })
export class DialogService {
  private readonly injector = inject(Injector);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  /** What is still on its way to the screen. */
  private readonly coming = new Set<unknown>();

  /** For a page that will save something: how that went is to be told also when nothing more can be downloaded by then. */
  prepare(): void {
    loadParts().catch(() => undefined); // the first dialog tries again
  }

  /** The answer, with what was ticked or chosen; undefined after "Cancel". */
  confirm(question: Question): Promise<Answer | undefined> {
    const component = loadParts().then((parts) => parts.ConfirmDialogComponent);
    const options = { centered: true, modalDialogClass: 'modal-question' };
    return this.start(question.title, component, (dialog) => dialog.question.set(question), options);
  }

  /** Says something good, and waits until it is read. */
  async tell(title: string, text: string): Promise<void> {
    await this.confirm({ title, text, icon: 'fa-check', tone: 'good', isMessage: true });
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
    return this.start(component, component, prepare, { size, backdrop: 'static', centered: true, scrollable: true });
  }
  /** As `open`, for a component that takes nothing in: a click beside it closes it too. */
  async show<C>(component: Type<C>, prepare?: (dialog: C) => void): Promise<void> {
    await this.start(component, component, prepare, { centered: true, scrollable: true });
  }

  /** `name` tells dialogs apart: an impatient second press opens no second one. */
  private async start<R, C>(
    name: unknown,
    component: Type<C> | Promise<Type<C>>,
    prepare: ((dialog: C) => void) | undefined,
    options: NgbModalOptions,
  ): Promise<R | undefined> {
    if (this.coming.has(name)) return undefined;
    this.coming.add(name);
    const pages = [this.router.lastSuccessfulNavigation()?.id, this.router.currentNavigation()?.id];
    const [content, parts] = await Promise.all([component, loadParts()]).catch((failure: unknown) => {
      this.notifications.toastrError(failure);
      return [];
    });
    this.coming.delete(name);
    const isLeft = !pages.includes(this.router.lastSuccessfulNavigation()?.id);
    if (!content || !parts || isLeft) return undefined;
    const exit = new DialogExit();
    const injector = Injector.create({ providers: [{ provide: DialogExit, useValue: exit }], parent: this.injector });
    const beforeDismiss = () => exit.mayClose();
    const dialog = this.injector.get(parts.NgbModal).open(content, { ...options, injector, beforeDismiss });
    prepare?.(dialog.componentInstance as C);
    // It belongs to the page that it was opened on. A page that asks before it is left is still there.
    const leaving = this.router.events.pipe(filter((event) => event instanceof NavigationEnd));
    const closing = leaving.subscribe(() => {
      exit.mayClose = () => true; // that was asked before the page was left
      dialog.dismiss();
    });
    return (dialog.result.catch(() => undefined) as Promise<R | undefined>).finally(() => closing.unsubscribe());
  }
}
