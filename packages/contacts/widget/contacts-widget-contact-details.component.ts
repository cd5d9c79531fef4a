import { formatDate, NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, LOCALE_ID, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { SegmentsControlComponent } from '@velko/core/forms/segments-control.component';
import { hasPosition, type MapMarker } from '@velko/core/map/map-marker';
import { MapViewComponent } from '@velko/core/map/map-view.component';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { TranslationService } from '@velko/core/translation/translation.service';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import {
  ADDRESS_KINDS,
  ADDRESSES,
  type AddressKind,
  type Contact,
  contactName,
  type ContactRegister,
  ContactType,
} from '@velko/records/contact';
import type { ContactField } from '@velko/records/contact-widget';
import { inOrder } from '@velko/records/field';
import { pictureOf } from '@velko/records/file-address';
import { addressPart } from '../shared/countries';
import { ADDRESS_PART_TEXTS, ADDRESS_TEXTS, contactText, TYPE_CHOICES } from '../shared/contact-texts';
import { customFieldGroups, customFilesUrl, customValues } from '../shared/custom-fields';
import { CustomValueComponent } from './custom-value.component';

interface Row {
  /** A translation key, or the register's own word. */
  readonly label: string;
  readonly text: string;
  readonly link?: string;
}
/** The region around a contact; whoever wants the street comes closer. */
const ZOOM = 8;

/** One contact to read, with what the settings show of it. */
@Component({
  selector: 'contacts-widget-contact-details',
  imports: [
    CustomValueComponent,
    MapViewComponent,
    NgTemplateOutlet,
    OutsideLinkDirective,
    SegmentsControlComponent,
    SignInButtonComponent,
    TranslatePipe,
    WidgetMenuComponent,
  ],
  templateUrl: './contacts-widget-contact-details.component.html',
})
export class ContactsWidgetContactDetailsComponent {
  /** Nobody changes a contact without being somebody. */
  protected readonly isLoggedIn = inject(AuthService).isLoggedIn;
  private readonly locale = inject(LOCALE_ID);
  private readonly language = inject(TranslationService).useLang;

  readonly applet = input<Applet>();
  readonly register = input.required<ContactRegister>();
  readonly contact = input.required<Contact>();
  readonly viewFields = input.required<readonly ContactField[]>();
  readonly allowEdit = input(false);
  readonly canGoBack = input(true);
  readonly back = output<void>();
  readonly edit = output<void>();

  protected readonly zoom = ZOOM;
  protected readonly name = computed(() => contactName(this.contact()));
  protected readonly picture = computed(() => this.shows('iconImage') && pictureOf(this.contact()));
  protected readonly facts = computed(() => {
    const { contactNumber, type, legalNumber, inactivationReason } = this.contact();
    return this.rowsOf({
      contactNumber: String(contactNumber ?? ''),
      name: this.name(),
      type: TYPE_CHOICES.find(({ id }) => id === Number(type))?.text,
      legalNumber,
      activationDate: this.dayOf('activationDate'),
      inactivationDate: this.dayOf('inactivationDate'),
      inactivationReason,
    });
  });
  protected readonly channels = computed(() => {
    const { phoneNumber, emailAddress, homePage } = this.contact();
    const links: Record<string, string> = {
      [emailAddress ?? '']: `mailto:${emailAddress}`,
      [homePage ?? '']: /^[a-z]+:/i.test(homePage ?? '') ? homePage! : `https://${homePage}`,
    };
    return this.rowsOf({ phoneNumber, emailAddress, homePage }).map((row) => ({ ...row, link: links[row.text] }));
  });

  protected readonly marker = computed((): MapMarker[] => {
    const contact = this.contact();
    if (!this.shows('map') || !hasPosition(contact)) return [];
    const { contactGuid: id, latitude, longitude, type } = contact;
    const icon = Number(type) === ContactType.Company ? 'fa-users' : 'fa-user';
    return [{ id, name: this.name(), icon, picture: this.picture() || undefined, latitude, longitude }];
  });
  protected readonly places = computed(() => {
    const addresses = ADDRESS_KINDS.filter((kind) => this.shows(kind)).map((kind) => ({
      id: kind as string,
      text: ADDRESS_TEXTS[kind],
    }));
    return this.marker().length ? [...addresses, { id: 'map', text: contactText('map') }] : addresses;
  });
  protected readonly place = linkedSignal<string | number | null>(() => this.places()[0]?.id ?? null);
  protected readonly address = computed((): Row[] => {
    const keys = ADDRESSES[this.place() as AddressKind] ?? [];
    const rows = keys.map((key, part) => ({
      label: ADDRESS_PART_TEXTS[part]!,
      text: addressPart(this.contact(), key, this.language),
    }));
    return rows.filter(({ text }) => text);
  });

  protected readonly groups = computed(() => {
    const values = customValues(this.contact());
    if (!values.length) return [];
    const groups = inOrder(customFieldGroups(this.register())).map(({ fieldGroupId, name, fields }) => ({
      fieldGroupId,
      name,
      fields: inOrder(fields)
        .filter(({ isHidden }) => !isHidden)
        .map((field) => ({ field, value: values.find(({ fieldId }) => fieldId === field.fieldId)?.value })),
    }));
    return groups.filter(({ fields }) => fields.length);
  });
  protected readonly filesUrl = computed(() => customFilesUrl(this.contact()));

  private shows(field: ContactField): boolean {
    return this.viewFields().includes(field);
  }
  /** Those that the settings show and the contact has. */
  private rowsOf(values: Partial<Record<Parameters<typeof contactText>[0] & ContactField, string | null>>): Row[] {
    return Object.entries(values).flatMap(([key, text]) => {
      const field = key as keyof typeof values;
      if (!text || !this.shows(field)) return [];
      const type = field === 'legalNumber' ? this.contact().type : undefined;
      return [{ label: contactText(field, this.register(), type), text }];
    });
  }
  private dayOf(field: 'activationDate' | 'inactivationDate'): string {
    const day = this.contact()[field];
    return day && !Number.isNaN(Date.parse(day)) ? formatDate(day, 'shortDate', this.locale) : (day ?? '');
  }
}
