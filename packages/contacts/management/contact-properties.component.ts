import { Component, computed, inject, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FieldQuestionsComponent } from '@velko/core/fields/field-questions.component';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { DateControlComponent } from '@velko/core/forms/date-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { toggled } from '@velko/core/lists/toggled';
import type { Position } from '@velko/core/map/map-marker';
import { PositionMapComponent } from '@velko/core/map/position-map.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { ADDRESS_KINDS, ADDRESSES, type AddressKind, ContactType, registerSettings } from '@velko/records/contact';
import { pictureOf } from '@velko/records/file-address';
import { ContactAddressComponent } from '../shared/contact-address.component';
import { ContactFieldComponent } from '../shared/contact-field.component';
import { contactForm } from '../shared/contact-form';
import { ContactRegisterService } from '../shared/contact-register.service';
import { ADDRESS_TEXTS, contactText, type NamedField, TYPE_CHOICES } from '../shared/contact-texts';
import { ContactService } from '../shared/contact.service';
import { activeDates } from './active-dates';
import { ContactDetailComponent } from './contact-detail.component';
import { OpenRegisterComponent } from './open-register.component';

type Group = AddressKind | 'other';

/** The contact's form, with all that the register has. */
@Component({
  selector: 'contact-properties',
  imports: [
    ChoiceControlComponent,
    ContactAddressComponent,
    ContactFieldComponent,
    DateControlComponent,
    FieldQuestionsComponent,
    FormField,
    FormFieldComponent,
    ImageUploadComponent,
    PositionMapComponent,
    SavePaneComponent,
    SwitchControlComponent,
    TranslatePipe,
  ],
  templateUrl: './contact-properties.component.html',
})
export class ContactPropertiesComponent {
  private readonly contacts = inject(ContactService);
  private readonly detail = inject(ContactDetailComponent);
  private readonly notifications = inject(NotificationService);
  private readonly open = inject(OpenRegisterComponent);
  private readonly registers = inject(ContactRegisterService);
  private readonly router = inject(Router);
  protected readonly area = inject(AppletArea);

  private readonly contact = this.detail.contact.record;
  protected readonly canEdit = computed(() => this.area.hasPermission(this.contact().contactId ? 'edit' : 'create'));
  private readonly url = () => `${this.open.register.url()}/contacts/${this.contact().contactGuid}/properties`;
  protected readonly form = contactForm({
    contact: this.contact,
    begin: () => this.offerNumber(),
    take: (contact) => this.detail.contact.value.set(contact),
    register: this.open.register.record,
    refreshRegister: () => this.open.register.refresh(),
    showsHidden: true,
    isReadOnly: () => !this.canEdit(),
    // The address follows as soon as the contact is stored, so that nobody enters it again.
    created: () => this.router.navigateByUrl(this.url(), { replaceUrl: true }),
    // A new one goes on below its own address while the rest of it is stored.
    keptBelow: this.url,
  });

  protected readonly types = TYPE_CHOICES;
  protected readonly addressTexts = ADDRESS_TEXTS;
  protected readonly groups: readonly Group[] = [...ADDRESS_KINDS, 'other'];
  /** Addresses that are filled tell it in one line. */
  private readonly openGroups = signal<readonly Group[]>([]);
  protected readonly settings = computed(() => registerSettings(this.open.register.record()));
  protected readonly isPerson = computed(() => this.form.fields.type().value() === ContactType.Person);
  protected readonly picture = computed(() => pictureOf(this.contact()));
  protected readonly isLocating = signal(false);
  protected readonly position = computed((): Position | null => {
    const { latitude, longitude } = this.form.fields().value();
    return latitude && longitude ? { latitude, longitude } : null;
  });

  constructor() {
    if (!this.contact().contactId) void this.offerNumber();
  }

  protected textOf(field: NamedField): string {
    return contactText(field, this.open.register.record());
  }
  protected summaryOf(group: Group): string {
    const { fields } = this.form;
    if (group === 'other') return fields.tags().value() || fields.note().value();
    const [street, zipCode, city] = ADDRESSES[group].map((key) => fields[key]().value());
    return [street, [zipCode, city].filter(Boolean).join(' ')].filter(Boolean).join(', ');
  }
  protected isGroupOpen(group: Group): boolean {
    // Whoever may only read the contact can't press anything in its form.
    return this.openGroups().includes(group) || (!this.canEdit() && !!this.summaryOf(group));
  }
  protected onToggleGroup(group: Group): void {
    this.openGroups.update((open) => toggled(open, group));
  }
  protected onToggleActive(isActive: boolean): void {
    const dates = activeDates(isActive, this.contact());
    this.form.fields().value.update((values) => ({ ...values, isActive, ...dates }));
  }
  protected onPosition(position: Position | null): void {
    if (position) this.form.fields().value.update((values) => ({ ...values, ...position }));
  }
  protected async onGetCoordinates(): Promise<void> {
    const { address, city, countryCode } = this.form.fields().value();
    this.isLocating.set(true);
    const found = this.contacts.getCoordinates(this.open.contactRegisterGuid(), address, city, countryCode);
    await this.notifications.report(found.then((position) => this.onPosition(position)));
    this.isLocating.set(false);
  }

  /** The next free one, unless a number has been typed by then. */
  private async offerNumber(): Promise<void> {
    try {
      const contactNumber = await this.registers.getNextContactNumber(this.open.contactRegisterGuid());
      if (this.detail.contact.value()?.contactId === 0)
        this.detail.contact.value.set({ ...this.contact(), contactNumber });
    } catch {
      // The member types one.
    }
  }
}
