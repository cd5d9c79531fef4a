import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, model, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { RecordFieldComponent } from '@velko/core/widgets/record-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { ADDRESS_KINDS, ADDRESSES, type Contact } from '@velko/records/contact';
import {
  CONTACT_FLAGS,
  type ContactField,
  type ContactPane,
  CONTACTS_WIDGET_DEFAULTS as DEFAULTS,
  ShowContacts,
  usedFields,
} from '@velko/records/contact-widget';
import { ContactRegisterService } from '../shared/contact-register.service';
import { hasCoupons } from '../shared/has-coupons';
import { ADDRESS_PART_TEXTS, ADDRESS_TEXTS, contactText, type NamedField } from '../shared/contact-texts';

const SHOW_CHOICES = [
  { id: ShowContacts.All, text: 'contacts-widget-editor.component.html.Show all contacts' },
  { id: ShowContacts.User, text: 'contacts-widget-editor.component.html.Show contacts for user' },
];
/** What the list is asked for most; its other fields stand in a group that opens. */
const MAIN_FIELDS: readonly ContactField[] = ['iconImage', 'contactNumber', 'name', 'phoneNumber', 'emailAddress'];
const PARTS = ['Address', 'ZipCode', 'City', 'County', 'Country'];
const SORT_KEYS = [
  ...['Name', 'LastName', 'ContactNumber', 'Type', 'PhoneNumber', 'EmailAddress', 'LegalNumber'],
  ...['Address', 'ZipCode', 'City', 'County', 'CountryCode', 'HomePage', 'ActivationDate', 'InactivationDate'],
];
const ADDRESS_KEYS: readonly (keyof Contact)[] = ADDRESSES.mailAddress;

/** Which register a widget shows, and what visitors see of its contacts. */
@Component({
  selector: 'contacts-widget-editor',
  imports: [CheckControlComponent, ChoiceFieldComponent, NgTemplateOutlet, RecordFieldComponent, TranslatePipe],
  templateUrl: './contacts-widget-editor.component.html',
  styleUrl: './contacts-widget-editor.component.css',
})
export class ContactsWidgetEditorComponent implements WidgetEditor {
  private readonly service = inject(ContactRegisterService);
  private readonly translate = inject(TranslateService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly registerName = setting<string | null>(this.widget, 'contactRegisterName', null);
  protected readonly showContacts = setting<string>(this.widget, 'showContacts', DEFAULTS.showContacts);
  protected readonly sortField1 = setting<string>(this.widget, 'sortField1', DEFAULTS.sortField1);
  protected readonly sortField2 = setting<string | null>(this.widget, 'sortField2', DEFAULTS.sortField2);
  protected readonly allowView = setting<boolean | null>(this.widget, 'allowView', DEFAULTS.allowView);
  protected readonly allowEdit = setting<boolean | null>(this.widget, 'allowEdit', DEFAULTS.allowEdit);
  private readonly switches = [
    {
      text: 'contacts-widget-editor.component.html.Show directly if only one contact',
      value: setting<boolean | null>(this.widget, 'showDetailsIfOnlyOneContact', DEFAULTS.showDetailsIfOnlyOneContact),
    },
    {
      text: 'contacts-widget-editor.component.html.Show only active contacts',
      value: setting<boolean | null>(this.widget, 'showOnlyActiveContacts', DEFAULTS.showOnlyActiveContacts),
    },
    {
      text: 'contacts-widget-editor.component.html.Show map',
      value: setting<boolean | null>(this.widget, 'showMap', DEFAULTS.showMap),
    },
  ];
  private readonly couponsSwitch = {
    text: 'contacts-widget-editor.component.html.Show coupons',
    value: setting<boolean | null>(this.widget, 'showCoupons', DEFAULTS.showCoupons),
  };
  private readonly hasCoupons = hasCoupons(this.applet);
  protected readonly shownSwitches = computed(() =>
    this.hasCoupons() ? [...this.switches, this.couponsSwitch] : this.switches,
  );
  private readonly flags = CONTACT_FLAGS.map((flag) => ({
    ...flag,
    value: setting<boolean | null>(this.widget, flag.flag, flag.isOn),
  }));

  protected readonly registers = loaded(
    () => this.applet().appletGuid,
    (guid) => this.service.getAll(guid),
    [],
  );
  private readonly register = computed(() =>
    this.registers.value().findLast(({ name }) => name === this.registerName()),
  );
  protected readonly showChoices = SHOW_CHOICES;

  /** The boxes of each pane that the register has fields for; parts only of a ticked address. */
  private readonly boxes = computed(() => {
    const isOn = (name: string) => !!this.flags.find(({ flag }) => flag === name)?.value();
    return this.flags
      .filter(({ field, partOf }) => usedFields([field], this.register() ?? {}).length && (!partOf || isOn(partOf)))
      .map((flag) => ({
        ...flag,
        text: this.textOf(flag.field),
        hasParts: CONTACT_FLAGS.some(({ partOf }) => partOf === flag.flag),
      }));
  });
  protected readonly mainFields = computed(() =>
    MAIN_FIELDS.flatMap((field) => this.boxesOf('list').filter((box) => box.field === field)),
  );
  protected readonly otherFields = computed(() =>
    this.boxesOf('list').filter(({ field }) => !MAIN_FIELDS.includes(field)),
  );
  /** What a closed group holds. */
  protected readonly otherSummary = computed(() =>
    this.otherFields()
      .filter(({ value, partOf }) => value() && !partOf)
      .map(({ text }) => this.translate.instant(text) as string)
      .join(', '),
  );
  protected readonly viewFields = computed(() => this.boxesOf('view'));
  protected readonly editFields = computed(() => this.boxesOf('edit'));

  protected readonly sortChoices = computed(() => {
    const down = this.translate.instant('contacts-widget-editor.component.ts.descending') as string;
    const names = SORT_KEYS.map((id) => ({ id, text: this.translate.instant(this.sortText(id)) as string }));
    return [...names, ...names.map(({ id, text }) => ({ id: `${id} desc`, text: `${text}, ${down}` }))];
  });
  protected readonly secondSortChoices = computed(() => [{ id: '', text: '' }, ...this.sortChoices()]);
  protected readonly sortSummary = computed(() =>
    [this.sortField1(), this.sortField2()]
      .flatMap((chosen) => this.sortChoices().find(({ id }) => id === chosen)?.text ?? [])
      .join('; '),
  );

  protected readonly areOthersOpen = signal(false);
  protected readonly isSortOpen = signal(false);

  constructor() {
    inject(KitStyles);
  }

  /** Whoever may change a contact must be able to open it. */
  protected onAllowEdit(isOn: boolean): void {
    this.allowEdit.set(isOn);
    if (isOn) this.allowView.set(true);
  }

  private boxesOf(pane: ContactPane) {
    return this.boxes().filter((box) => box.pane === pane);
  }
  private textOf(field: ContactField): string {
    const kind = ADDRESS_KINDS.find((each) => field.startsWith(each));
    if (kind)
      return field === kind ? ADDRESS_TEXTS[kind] : ADDRESS_PART_TEXTS[PARTS.indexOf(field.slice(kind.length))]!;
    if (field !== 'iconImage') return contactText(field as NamedField, this.register());
    const own = contactText('image', this.register());
    return own === contactText('image') ? 'contacts-widget-editor.component.html.Icon/Image' : own;
  }
  private sortText(key: string): string {
    const field = `${key[0]!.toLowerCase()}${key.slice(1)}` as keyof Contact;
    return ADDRESS_PART_TEXTS[ADDRESS_KEYS.indexOf(field)] ?? contactText(field as NamedField, this.register());
  }
}
