import { Component, inject, signal } from '@angular/core';
import { DialogService } from '../dialogs/dialog.service';
import { NotificationService } from '../notifications/notification.service';
import { KitFormDialogComponent } from './kit-form-dialog.component';

@Component({
  selector: 'kit-dialogs',
  template: `
    <section class="pane mb-4">
      <div class="pane-body">
        <h3 class="fs-5 mb-4">Dialogs</h3>
        <div class="d-flex flex-wrap gap-2">
          <button type="button" class="btn btn-light" (click)="onDelete()">Delete something</button>
          <button type="button" class="btn btn-light" (click)="onCopy()">With a check box</button>
          <button type="button" class="btn btn-light" (click)="onImport()">With a select box</button>
          <button type="button" class="btn btn-light" (click)="onForm()">With a form</button>
        </div>
        <p class="text-secondary mt-4 mb-0" aria-live="polite">Last answer: {{ answer() }}</p>
      </div>
    </section>
    <section class="pane">
      <div class="pane-body">
        <h3 class="fs-5 mb-4">Toasts</h3>
        <div class="d-flex flex-wrap gap-2">
          <button
            type="button"
            class="btn btn-light"
            (click)="notifications.toastrSuccess('The applet has been saved')"
          >
            It went well
          </button>
          <button
            type="button"
            class="btn btn-light"
            (click)="notifications.toastrError('403 Forbidden: Only the owner may do this')"
          >
            It went wrong
          </button>
        </div>
      </div>
    </section>
  `,
})
export class KitDialogsComponent {
  private readonly dialogs = inject(DialogService);
  protected readonly notifications = inject(NotificationService);
  protected readonly answer = signal('none yet');

  protected async onDelete(): Promise<void> {
    this.tell(await this.dialogs.confirmDelete('Do you want to delete this applet?'));
  }
  protected async onCopy(): Promise<void> {
    const text = 'Please choose if you wish to include objects or not.';
    this.tell(
      await this.dialogs.confirm({
        title: 'Copy applet',
        text,
        checkText: 'Include objects',
      }),
    );
  }
  protected async onImport(): Promise<void> {
    const choices = ['Café Lotsen', 'Nordvik IF'].map((name) => ({ value: name, name }));
    const text = 'Please choose which applet to import objects from.';
    this.tell(await this.dialogs.confirm({ title: 'Import objects', text, choices, choiceText: 'Choose applet' }));
  }
  protected async onForm(): Promise<void> {
    this.tell(await this.dialogs.open(KitFormDialogComponent, (dialog) => dialog.name.set('Café Lotsen')));
  }

  private tell(answer: unknown): void {
    this.answer.set(JSON.stringify(answer) ?? 'cancelled');
  }
}
