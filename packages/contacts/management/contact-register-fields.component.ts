import { Component, inject, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { type ContactRegisterSettings, type OptionalContactField, registerSettings } from '@velko/records/contact';
import { ContactRegisterService } from '../shared/contact-register.service';
import { OpenRegisterComponent } from './open-register.component';
import { REGISTER_TEMPLATES } from './register-templates';

type Switch = Exclude<keyof ContactRegisterSettings, 'translations'>;
interface Line {
  readonly field: OptionalContactField;
  readonly text: string;
  /** The number is always there. */
  readonly use?: Switch;
}
const LINES: readonly Line[] = [
  { field: 'ContactNumber', text: 'contact-register-fields.component.html.Contact number' },
  { field: 'Image', text: 'contact-register-fields.component.html.Image', use: 'UseImage' },
  {
    field: 'ActivationDate',
    text: 'contact-register-fields.component.html.Activation date',
    use: 'UseActivationDate',
  },
  {
    field: 'InactivationDate',
    text: 'contact-register-fields.component.html.Inactivation date',
    use: 'UseInactivationDate',
  },
  {
    field: 'InactivationReason',
    text: 'contact-register-fields.component.html.Inactivation reason',
    use: 'UseInactivationReason',
  },
];
type Values = Record<OptionalContactField, string> & Record<Switch, boolean>;
function toValues({ translations, ...switches }: ContactRegisterSettings): Values {
  const names = Object.fromEntries(LINES.map(({ field }) => [field, translations[field] ?? '']));
  return { ...(names as Record<OptionalContactField, string>), ...switches };
}
function toSettings({ UseImage, UseActivationDate, UseInactivationDate, UseInactivationReason, ...names }: Values) {
  const given = LINES.map(({ field }) => [field, names[field]] as const).filter(([, name]) => name);
  const translations = Object.fromEntries(given) as ContactRegisterSettings['translations'];
  return { translations, UseImage, UseActivationDate, UseInactivationDate, UseInactivationReason };
}

/** Which of the standard fields a register's contacts have, and what they are called there. */
@Component({
  selector: 'contact-register-fields',
  imports: [FormField, FormFieldComponent, SavePaneComponent, SwitchControlComponent, TranslatePipe],
  template: `
    <save-pane
      notice="contact-register-fields.component.html.You are missing permission to edit this contact."
      [saving]="form"
    >
      <form-field
        label="contact-register-fields.component.html.Fields template"
        hint="contact-register-fields.component.html.Fills in the fields below. You can change them before you save."
      >
        <select #template class="form-select" [value]="chosen()" (change)="onTemplateChange(template.value)">
          <option value=""></option>
          @for (each of templates; track each.id) {
            <option [value]="each.id">{{ each.text | translate }}</option>
          }
        </select>
      </form-field>
      @for (line of lines; track line.field) {
        @let name = form.fields[line.field];
        @if (line.use; as use) {
          <switch-control [text]="line.text" [formField]="form.fields[use]" />
        }
        @if (!line.use || form.fields[line.use]().value()) {
          <form-field
            [class.own-name]="line.use"
            [label]="line.use ? 'contact-register-fields.component.html.Own name' : line.text"
            [field]="name"
          >
            <input class="form-control" [placeholder]="line.text | translate" [formField]="name" />
          </form-field>
        }
      }
    </save-pane>
  `,
  styles: `
    switch-control {
      padding-block: var(--v-2);
      border-top: 1px solid var(--v-line);
    }
  `,
})
export class ContactRegisterFieldsComponent {
  private readonly service = inject(ContactRegisterService);
  private readonly register = inject(OpenRegisterComponent).register;

  protected readonly lines = LINES;
  protected readonly templates = REGISTER_TEMPLATES;
  /** It is not stored: it only fills in the form. */
  protected readonly chosen = signal('');
  protected readonly form = recordForm(this.register, {
    stored: () => toValues(registerSettings(this.register.record())),
    save: (values) => this.service.save({ ...this.register.record(), settings: toSettings(values) }),
    saved: 'contact-register-fields.component.ts.The fields have been saved',
  });

  protected onTemplateChange(id: string): void {
    this.chosen.set(id);
    const template = REGISTER_TEMPLATES.find((each) => each.id === id);
    if (template) this.form.fields().value.set(toValues(registerSettings(template)));
  }
}
