import { Component, inject } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { ContactRegisterService } from '../shared/contact-register.service';
import { OpenRegisterComponent } from './open-register.component';

/** The name of a register. A new one goes on with its contacts. */
@Component({
  selector: 'contact-register-properties',
  imports: [FormFieldComponent, RecordDatesComponent, SavePaneComponent],
  template: `
    <save-pane
      notice="contact-register-properties.component.html.You are missing permission to edit this contact."
      [saving]="form"
    >
      <form-field
        isRequired
        label="contact-register-properties.component.html.Name"
        [field]="form.fields.name"
        [hint]="nameHint()"
      />
      <record-dates [created]="register.record().createdDate" [changed]="register.record().lastModifiedDate" />
    </save-pane>
  `,
})
export class ContactRegisterPropertiesComponent {
  private readonly service = inject(ContactRegisterService);
  protected readonly register = inject(OpenRegisterComponent).register;

  protected readonly form = recordForm(this.register, {
    stored: () => ({ name: this.register.record().name }),
    rules: (register) => required(register.name),
    save: ({ name }) => this.service.save({ ...this.register.record(), name }),
    created: 'contact-register-properties.component.ts.The contact register has been created',
    saved: 'contact-register-properties.component.ts.The contact register has been saved',
    opensAt: ({ contactRegisterGuid }) => `${contactRegisterGuid}/contacts`,
  });
  protected readonly nameHint = renamingHint(() => this.register.record().name, this.form.fields.name);
}
