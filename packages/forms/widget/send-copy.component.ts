import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { FormsService } from '../shared/forms.service';
import { CopyFieldsComponent } from './copy-fields.component';
import { mailRules, NO_MAIL } from './copy-mail';

/** Sends a copy of a stored entry by e-mail, and closes once it has gone. */
@Component({
  selector: 'send-copy',
  imports: [CopyFieldsComponent, DialogFrameComponent],
  template: `
    <dialog-frame
      title="forms-widget.component.ts.Send copy"
      confirmText="forms-widget.component.ts.OK"
      [saving]="form"
    >
      <copy-fields [mail]="form.fields" />
    </dialog-frame>
  `,
})
export class SendCopyComponent {
  private readonly modal = inject(NgbActiveModal);
  private readonly service = inject(FormsService);

  readonly guid = signal('');
  /** The mail's language. */
  readonly culture = signal('');
  protected readonly form = savedForm({
    record: this.guid,
    stored: () => NO_MAIL,
    rules: mailRules,
    save: async (mail) => {
      await this.service.forwardForm(this.guid(), { ...mail, culture: this.culture() });
      this.modal.close();
    },
    success: 'forms-widget.component.ts.The copy has been sent',
  });
}
