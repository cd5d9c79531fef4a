import {
  Component,
  computed,
  inject,
  input,
  inputBinding,
  linkedSignal,
  outputBinding,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { AuthService } from '@velko/core/auth/auth.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { browserBack } from '@velko/core/widgets/browser-back';
import { LateComponent } from '@velko/core/widgets/late.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import type { Contact } from '@velko/records/contact';
import {
  CONTACTS_WIDGET_DEFAULTS,
  type ContactsWidgetSettings,
  paneFields,
  usedFields,
} from '@velko/records/contact-widget';
import type { ContactCoupon } from '@velko/records/coupon';
import { readSettings } from '@velko/records/layout-template';
import { filter, skip } from 'rxjs';
import { ContactRegisterService, WITH_FIELDS } from '../shared/contact-register.service';
import { ContactService, WITH_VALUES } from '../shared/contact.service';
import { hasCoupons } from '../shared/has-coupons';
import { ContactsWidgetContactDetailsComponent } from './contacts-widget-contact-details.component';
import { ContactsWidgetContactsListComponent } from './contacts-widget-contacts-list.component';
import { ContactsWidgetCouponDetailsComponent } from './contacts-widget-coupon-details.component';
import { ContactsWidgetCouponsListComponent } from './contacts-widget-coupons-list.component';

/** A contact register for the applet's visitors: its list or map, one contact with its coupons, and one's own to change. */
@Component({
  selector: 'contacts-widget',
  imports: [
    ContactsWidgetContactDetailsComponent,
    ContactsWidgetContactsListComponent,
    ContactsWidgetCouponDetailsComponent,
    ContactsWidgetCouponsListComponent,
    LateComponent,
    LoadingStateComponent,
    SafePipe,
  ],
  templateUrl: './contacts-widget.component.html',
  styleUrl: './contacts-widget.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class ContactsWidgetComponent {
  private readonly contacts = inject(ContactService);
  private readonly isLoggedIn = inject(AuthService).isLoggedIn;
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(ContactRegisterService);

  readonly applet = input<Applet>();
  readonly widget = input<AppletObjectWidget>();
  readonly style = input<string | null>();
  readonly isEditMode = input(false);

  protected readonly settings = computed((): ContactsWidgetSettings => ({
    ...CONTACTS_WIDGET_DEFAULTS,
    ...readSettings(this.widget()?.settings),
  }));
  protected readonly viewFields = computed(() =>
    usedFields(paneFields('view', this.settings()), this.register() ?? {}),
  );
  protected readonly editFields = computed(() => paneFields('edit', this.settings()));

  protected readonly registers = loaded(
    () => {
      const [appletGuid, name] = [this.applet()?.appletGuid, this.settings().contactRegisterName];
      return appletGuid && name ? `${appletGuid} ${name}` : undefined;
    },
    () => this.service.getAll(this.applet()!.appletGuid, WITH_FIELDS),
    [],
  );
  protected readonly register = computed(() =>
    this.registers.value().findLast(({ name }) => name === this.settings().contactRegisterName),
  );
  private readonly hasCoupons = hasCoupons(this.applet);
  protected readonly showsCoupons = computed(() => this.hasCoupons() && !!this.settings().showCoupons);

  private readonly list = viewChild(ContactsWidgetContactsListComponent);
  private readonly registerGuid = computed(() => this.register()?.contactRegisterGuid);
  // What is open belongs to its register.
  protected readonly contact = linkedSignal({ source: this.registerGuid, computation: (): Contact | null => null });
  protected readonly coupon = linkedSignal({
    source: () => this.contact()?.contactGuid,
    computation: (): ContactCoupon | null => null,
  });
  protected readonly isEditing = linkedSignal({ source: () => this.contact()?.contactGuid, computation: () => false });
  /** The list holds no other contact: there is no way back to it. */
  protected readonly isOnly = linkedSignal({ source: this.registerGuid, computation: () => false });

  /** Stays until the editor has gone: the list takes a contact away in the middle of drawing the page, at a sign-out. */
  private readonly edited = linkedSignal<Contact | null, Contact | null>({
    source: this.contact,
    computation: (contact, before) => contact ?? before?.value ?? null,
  });
  /** Most visitors never need it. */
  protected readonly editor = {
    load: () =>
      import('./contacts-widget-contact-properties.component').then((m) => m.ContactsWidgetContactPropertiesComponent),
    bindings: [
      inputBinding('applet', this.applet),
      inputBinding('register', this.register),
      inputBinding('refreshRegister', () => this.registers.refresh),
      inputBinding('contact', this.edited),
      inputBinding('editFields', this.editFields),
      outputBinding<Contact>('saved', (contact) => this.onSaved(contact)),
      outputBinding('cancelled', () => this.onBack()),
    ],
  };

  constructor() {
    browserBack(
      () => Number(!!this.contact() && !this.isOnly()) + Number(this.isEditing() || !!this.coupon()),
      () => this.onBack(),
    );
    toObservable(this.isLoggedIn)
      .pipe(skip(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.readAgain());
  }

  /** Whoever has signed in over the page may read more of the open contact, of their own above all, and change it. */
  private async readAgain(): Promise<void> {
    const guid = this.contact()?.contactGuid;
    if (!guid) return;
    try {
      const contact = await this.contacts.get(guid, WITH_VALUES);
      if (this.contact()?.contactGuid === guid) this.contact.set(contact);
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
  }
  /** From the innermost screen to the one around it. */
  protected onBack(): void {
    if (this.isEditing()) this.isEditing.set(false);
    else if (this.coupon()) this.coupon.set(null);
    else this.contact.set(null);
  }
  protected onOnlyContact(contact: Contact | undefined): void {
    if (contact || this.isOnly()) this.contact.set(contact ?? null);
    this.isOnly.set(!!contact);
  }
  protected onSaved(contact: Contact): void {
    this.contact.set(contact);
    this.list()?.reload();
    this.isEditing.set(false);
  }
}
