import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { FormContentService } from '../shared/form-content.service';
import { CopyFieldsComponent } from './copy-fields.component';
import { copyMail } from '../shared/copy-mail';

/** Sends a copy of a stored entry by e-mail. Closes with true once it has gone. */
@Component({
  selector: 'send-copy',
  imports: [CopyFieldsComponent, DialogFrameComponent],
  template: `
    <dialog-frame
      title="forms-widget.component.ts.Send copy"
      confirmText="forms-widget.component.ts.OK"
      [canConfirm]="mail().valid()"
      [isBusy]="isSending()"
      (confirm)="onSend()"
    >
      <copy-fields [mail]="mail" />
    </dialog-frame>
  `,
})
export class SendCopyComponent {
  private readonly modal = inject(NgbActiveModal);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormContentService);

  readonly guid = signal('');
  /** The mail's language. */
  readonly culture = signal('');
  protected readonly mail = copyMail();
  protected readonly isSending = signal(false);

  protected async onSend(): Promise<void> {
    this.isSending.set(true);
    const copy = this.service.forwardForm(this.guid(), { ...this.mail().value(), culture: this.culture() });
    if (await this.notifications.report(copy, undefined, this.guid())) this.modal.close(true);
    this.isSending.set(false);
  }
}
