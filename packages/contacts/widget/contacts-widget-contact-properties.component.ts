import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FieldQuestionsComponent } from '@velko/core/fields/field-questions.component';
import { SegmentsControlComponent } from '@velko/core/forms/segments-control.component';
import { SaveObstacleComponent } from '@velko/core/panes/save-obstacle.component';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import {
  ADDRESS_KINDS,
  type AddressKind,
  type Contact,
  contactName,
  type ContactRegister,
  ContactType,
} from '@velko/records/contact';
import { type ContactField, contactKeys } from '@velko/records/contact-widget';
import { ContactAddressComponent } from '../shared/contact-address.component';
import { ContactFieldComponent } from '../shared/contact-field.component';
import { contactForm, type ContactTextKey } from '../shared/contact-form';
import { ADDRESS_TEXTS } from '../shared/contact-texts';

const ABOVE = ['name', 'lastName', 'legalNumber'] as const;
const BELOW = ['phoneNumber', 'emailAddress', 'homePage'] as const;

/** A contact whose fields a visitor changes, as far as the settings let them. */
@Component({
  selector: 'contacts-widget-contact-properties',
  imports: [
    ContactAddressComponent,
    ContactFieldComponent,
    FieldQuestionsComponent,
    SaveObstacleComponent,
    SegmentsControlComponent,
    TranslatePipe,
    WidgetMenuComponent,
  ],
  templateUrl: './contacts-widget-contact-properties.component.html',
})
export class ContactsWidgetContactPropertiesComponent {
  readonly applet = input<Applet>();
  readonly register = input.required<ContactRegister>();
  readonly refreshRegister = input.required<() => Promise<unknown>>();
  readonly contact = input.required<Contact>();
  readonly editFields = input.required<readonly ContactField[]>();
  readonly saved = output<Contact>();
  readonly cancelled = output<void>();

  /** Takes what each request of a save has stored. */
  private readonly stored = linkedSignal(() => this.contact());
  private readonly keys = computed(() => contactKeys(this.editFields()));
  protected readonly form = contactForm({
    contact: this.stored,
    take: (contact) => this.stored.set(contact),
    register: this.register,
    refreshRegister: () => this.refreshRegister()(),
    sentKeys: this.keys,
    saved: () => this.saved.emit(this.stored()),
  });

  protected readonly crumbs = computed(() => [
    contactName(this.stored()),
    'contacts-widget-contact-properties.component.html.Properties',
  ]);
  protected readonly above = computed(() => this.shown(ABOVE));
  protected readonly below = computed(() => this.shown(BELOW));
  protected readonly addresses = computed(() =>
    ADDRESS_KINDS.filter((kind) => this.editFields().includes(kind)).map((id) => ({ id, text: ADDRESS_TEXTS[id] })),
  );
  protected readonly address = linkedSignal<string | number | null>(() => this.addresses()[0]?.id ?? null);
  protected readonly addressKind = computed(() => this.address() as AddressKind | null);

  /** A save that broke off half-way has stored the contact, though not all it has. */
  protected onCancel(): void {
    if (this.stored() === this.contact()) this.cancelled.emit();
    else this.saved.emit(this.stored());
  }

  private shown(keys: readonly ContactTextKey[]): ContactTextKey[] {
    const isPerson = Number(this.contact().type) === ContactType.Person;
    return keys.filter((key) => this.keys().includes(key) && (isPerson || key !== 'lastName'));
  }
}
