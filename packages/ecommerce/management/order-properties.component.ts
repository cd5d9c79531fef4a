import { Component, computed, inject, signal } from '@angular/core';
import { email, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { required } from '@velko/core/forms/required';
import { toggled } from '@velko/core/lists/toggled';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { recordForm } from '@velko/core/panes/record-form';
import type { Contact } from '@velko/records/contact';
import { SHOP_TIME_ZONE } from '@velko/records/booking';
import { ORDER_CULTURE } from '@velko/records/order';
import { priceText } from '@velko/records/shop';
import { OrderAddressComponent } from '../shared/order-address.component';
import { contactAddresses, orderAddresses, sentAddresses } from '../shared/order-address';
import { OrderService } from '../shared/order.service';
import { ContactPickerComponent } from './contact-picker.component';
import { OpenShopComponent } from './open-shop.component';
import { OrderDetailComponent } from './order-detail.component';

/** Those that may differ from the customer's own. */
const OTHERS = [
  { kind: 'invoice', text: 'order-properties.component.html.Invoice address' },
  { kind: 'delivery', text: 'order-properties.component.html.Delivery address' },
] as const;
type Other = (typeof OTHERS)[number]['kind'];
const LANGUAGES = [{ id: ORDER_CULTURE, text: 'order-properties.component.html.Swedish' }];
const TIME_ZONES = [{ id: SHOP_TIME_ZONE, text: SHOP_TIME_ZONE }];

/** Who ordered, and where it goes. */
@Component({
  selector: 'order-properties',
  imports: [
    ContactPickerComponent,
    FormField,
    FormFieldComponent,
    OrderAddressComponent,
    PressOnceDirective,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './order-properties.component.html',
})
export class OrderPropertiesComponent {
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(OrderService);
  private readonly shop = inject(OpenShopComponent).shop;
  protected readonly area = inject(AppletArea);

  protected readonly order = inject(OrderDetailComponent).order;
  protected readonly others = OTHERS;
  protected readonly priceText = priceText;
  /** Where another customer can be chosen, by those who may read contacts. */
  protected readonly contactRegisterGuid = computed(() =>
    this.form.canEdit() && this.area.hasPermission('read', 'contacts') ? this.shop.record().contactRegisterGuid : null,
  );
  private readonly openAddresses = signal<readonly Other[]>([]);
  protected readonly isSendingOrderConfirmation = signal(false);

  protected readonly form = recordForm(this.order, {
    stored: () => {
      const order = this.order.record();
      const { contactGuid = null, email, culture, timeZone } = order;
      return {
        ...orderAddresses(order),
        contactGuid,
        email: email ?? '',
        culture: culture ?? '',
        timeZone: timeZone ?? '',
      };
    },
    rules: (order) => {
      required(order.customer.name);
      required(order.email);
      email(order.email);
      required(order.culture);
      required(order.timeZone);
    },
    save: ({ customer, invoice, delivery, ...values }) => {
      const { orderId, orderGuid, shopId } = this.order.record();
      const addresses = sentAddresses({ customer, invoice, delivery });
      return this.service.save({ orderId, orderGuid, shopId, ...addresses, ...values });
    },
    created: 'order-properties.component.ts.The order has been created',
    saved: 'order-properties.component.ts.The order has been saved',
    opensAt: ({ orderGuid }) => `${orderGuid}/properties`,
  });

  /** With a stored value that is no longer offered. */
  protected readonly selects = computed(() => {
    const { culture, timeZone } = this.order.record();
    const withStored = (choices: typeof LANGUAGES, stored?: string | null) =>
      !stored || choices.some(({ id }) => id === stored) ? choices : [...choices, { id: stored, text: stored }];
    return [
      {
        key: 'culture',
        text: 'order-properties.component.html.Culture',
        choices: withStored(LANGUAGES, culture),
      },
      {
        key: 'timeZone',
        text: 'order-properties.component.html.Time zone',
        choices: withStored(TIME_ZONES, timeZone),
      },
    ] as const;
  });

  /** The whole customer changes: nothing of the former one stays. */
  protected onChangeContact(contact: Contact | null): void {
    this.form.fields().value.update((values) => ({
      ...values,
      contactGuid: contact?.contactGuid ?? null,
      ...(contact && { ...contactAddresses(contact), email: contact.emailAddress ?? '' }),
    }));
  }
  protected isAddressOpen(kind: Other): boolean {
    // Whoever may only read the order can't press anything in its form.
    return this.openAddresses().includes(kind) || (!this.form.canEdit() && !!this.summaryOf(kind));
  }
  protected onToggleAddress(kind: Other): void {
    this.openAddresses.update((open) => toggled(open, kind));
  }
  protected summaryOf(kind: Other): string {
    const { name, address, zipCode, city } = this.form.fields[kind]().value();
    return [name, address, `${zipCode} ${city}`.trim()].filter(Boolean).join(', ');
  }
  protected async sendOrderConfirmation(): Promise<void> {
    this.isSendingOrderConfirmation.set(true);
    await this.notifications.report(
      this.service.sendOrderConfirmation(this.order.record().orderGuid),
      'order-properties.component.ts.The order confirmation has been sent',
    );
    this.isSendingOrderConfirmation.set(false);
  }
}
