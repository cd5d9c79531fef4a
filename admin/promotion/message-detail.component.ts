import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { savedForm } from '@velko/core/panes/saved-form';
import type { Applet } from '@velko/records/applet';
import type { AppletMessage } from '@velko/records/message-channel';
import { AppletMessageService } from './applet-message.service';
import { MessageFieldsComponent } from './message-fields.component';
import { messageRules, newMessage, toMessageValues } from './message-values';

/** Edits one message in a dialog, without regard to where it goes. */
@Component({
  selector: 'message-detail',
  imports: [DialogFrameComponent, MessageFieldsComponent],
  template: `
    <dialog-frame
      confirmText="save-pane.component.html.Save"
      [title]="message().subject || 'promotion-messages.component.html.New message'"
      [saving]="form"
    >
      @if (applet(); as applet) {
        <message-fields [applet]="applet" [fields]="form.fields" />
      }
    </dialog-frame>
  `,
})
export class MessageDetailComponent {
  private readonly modal = inject(NgbActiveModal);
  private readonly service = inject(AppletMessageService);

  readonly applet = signal<Applet | undefined>(undefined);
  readonly message = signal<AppletMessage>(newMessage());

  protected readonly form = savedForm({
    record: () => this.message().appletMessageGuid,
    refresh: async () => {
      const { appletMessageGuid: guid } = this.message();
      if (guid) this.message.set(await this.service.get(guid));
    },
    stored: () => toMessageValues(this.message()),
    rules: messageRules,
    save: async (values) => {
      const { appletMessageId, appletMessageGuid } = this.message();
      const { appletId } = this.applet()!;
      const stored = await this.service.save({ appletId, appletMessageId, appletMessageGuid, ...values });
      this.modal.close({ ...this.message(), ...stored });
    },
    success: () =>
      this.message().appletMessageId
        ? 'message-detail.component.ts.The message has been saved'
        : 'message-detail.component.ts.The message has been created',
  });
}
