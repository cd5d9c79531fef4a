import { Component, inject } from '@angular/core';
import { required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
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
      [canEdit]="area.hasPermission(open.isNew() ? 'create' : 'edit')"
    >
      <form-field
        isRequired
        label="contact-register-properties.component.html.Name"
        [field]="form.fields.name"
        [hint]="nameHint()"
      />
      <record-dates [created]="open.register().createdDate" [changed]="open.register().lastModifiedDate" />
    </save-pane>
  `,
})
export class ContactRegisterPropertiesComponent {
  private readonly router = inject(Router);
  private readonly service = inject(ContactRegisterService);
  protected readonly area = inject(AppletArea);
  protected readonly open = inject(OpenRegisterComponent);

  protected readonly form = savedForm({
    record: () => this.open.contactRegisterGuid(),
    refresh: this.open.refresh,
    stored: () => ({ name: this.open.register().name }),
    rules: (register) => required(register.name),
    save: ({ name }) => this.save(name),
    success: () =>
      this.open.isNew()
        ? 'contact-register-properties.component.ts.The contact register has been created'
        : 'contact-register-properties.component.ts.The contact register has been saved',
    saved: () => this.open.isNew() && this.onCreated(),
  });
  protected readonly nameHint = renamingHint(() => this.open.register().name, this.form.fields.name);

  private async save(name: string): Promise<void> {
    const register = { ...this.open.register(), name };
    const saved = register.contactRegisterGuid
      ? this.service.putContactRegister(register)
      : this.service.postContactRegister(register);
    this.open.take(await saved);
  }
  private async onCreated(): Promise<void> {
    const { contactRegisterGuid } = this.open.register();
    await this.router.navigate([this.area.url(), contactRegisterGuid, 'contacts'], { replaceUrl: true });
  }
}
