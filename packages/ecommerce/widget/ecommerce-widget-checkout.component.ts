import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { email, form, FormField, hidden } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiFailure, isAnswerLost } from '@velko/core/api/api-failure';
import { AuthService } from '@velko/core/auth/auth.service';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { loaded } from '@velko/core/lists/loaded';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { type Contact, contactName } from '@velko/records/contact';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import { MISSING_CAPACITY, type MissingCapacity, type Order, ORDER_CULTURE } from '@velko/records/order';
import type { Shop } from '@velko/records/shop';
import { EcommerceContactService } from '../shared/ecommerce-contact.service';
import {
  contactAddresses,
  ONLY_COUNTRY,
  type OrderAddresses,
  orderAddresses,
  sentAddresses,
} from '../shared/order-address';
import { OrderAddressComponent } from '../shared/order-address.component';
import { orderLine } from '../shared/order-line';
import { OrderService } from '../shared/order.service';
import { EcommerceWidgetShoppingCartComponent } from './ecommerce-widget-shopping-cart.component';
import { type FullSlots, fullyBooked, linesWithout } from './line-notes';
import { ShoppingCartService } from './shopping-cart.service';

const THANKS = 'ecommerce-widget-order-confirmation.component.html.Thank you for your order.';
const OUTDATED =
  'ecommerce-widget-checkout.component.html.The shop has changed something in your cart. Look through it before you order.';
const LOST =
  'ecommerce-widget-checkout.component.ts.No contact with the server. Perhaps the order has arrived all the same: look for its confirmation before you order again.';

interface CheckoutValues extends OrderAddresses {
  contactGuid: string;
  email: string;
  showInvoice: boolean;
  showDelivery: boolean;
}

/** The cart once more, and who orders it. */
@Component({
  selector: 'ecommerce-widget-checkout',
  imports: [EcommerceWidgetShoppingCartComponent, FormField, FormFieldComponent, OrderAddressComponent, TranslatePipe],
  templateUrl: './ecommerce-widget-checkout.component.html',
  styleUrl: './ecommerce-widget-checkout.component.css',
})
export class EcommerceWidgetCheckoutComponent {
  private readonly cart = inject(ShoppingCartService);
  private readonly notifications = inject(NotificationService);
  private readonly orders = inject(OrderService);
  private readonly ownContacts = inject(EcommerceContactService);
  private readonly isLoggedIn = inject(AuthService).isLoggedIn;
  private readonly screen = inject(DestroyRef);

  readonly shop = input.required<Shop>();
  /** The order is on its way: nothing around it may change. */
  readonly isSaving = model(false);
  readonly onCheckoutComplete = output<Order>();

  private readonly shoppingCart = viewChild(EcommerceWidgetShoppingCartComponent);
  protected readonly articles = computed(() => this.shoppingCart()?.articles() ?? []);
  protected readonly hasPrice = computed(() => !!this.shoppingCart()?.sum());
  protected readonly physical = computed(() => !!this.shoppingCart()?.hasPhysicalArticles());
  /** Names what the last order found full. */
  protected readonly missingBookingCapacityError = signal('');
  /** The shop has changed something in the cart since the customer saw it. */
  protected readonly isOutdated = signal(false);

  private readonly values = linkedSignal<unknown, CheckoutValues>({
    source: this.shop,
    computation: () => ({
      ...orderAddresses({ countryCode: ONLY_COUNTRY }),
      contactGuid: '',
      email: '',
      showInvoice: false,
      showDelivery: false,
    }),
  });
  protected readonly form = form(this.values, (order) => {
    const needsAddress = { when: () => this.hasPrice() || this.physical() };
    required(order.customer.name);
    required(order.email);
    email(order.email, { message: 'ecommerce-widget-checkout.component.html.Invalid e-mail address' });
    for (const part of ['zipCode', 'city', 'countryCode'] as const) {
      required(order.customer[part], needsAddress);
      required(order.invoice[part]);
      required(order.delivery[part]);
    }
    required(order.invoice.name);
    required(order.delivery.name);
    required(order.delivery.address);
    // What is hidden requires nothing.
    hidden(order.showInvoice, { when: () => !this.hasPrice() });
    hidden(order.showDelivery, { when: () => !this.physical() });
    hidden(order.invoice, { when: ({ valueOf }) => !this.hasPrice() || !valueOf(order.showInvoice) });
    hidden(order.delivery, { when: ({ valueOf }) => !this.physical() || !valueOf(order.showDelivery) });
  });

  /** Only somebody who is signed in has any. The first is chosen at once. */
  protected readonly contacts = loaded(
    () => (this.isLoggedIn() && this.shop().contactRegisterGuid) || undefined,
    async (registerGuid) => {
      const contacts = await this.ownContacts.getContactsForUser(registerGuid);
      if (contacts[0]) this.takeOver(contacts[0], { keepsTyped: true });
      return contacts;
    },
    [],
  );
  private readonly contact = computed(() =>
    this.contacts.value().find(({ contactGuid }) => contactGuid === this.values().contactGuid),
  );
  protected readonly contactName = contactName;
  protected readonly outdatedText = OUTDATED;

  constructor() {
    // An order on its way holds nobody back: it arrives wherever its customer is by then.
    const hasChanges = computed(() => this.form().dirty() && !!this.articles().length && !this.isSaving());
    unsavedWork({ hasChanges, isSaving: this.isSaving });
  }

  protected onChangeContact(): void {
    const contact = this.contact();
    if (contact) this.takeOver(contact, { keepsTyped: false });
  }
  /** A block that opens begins with what the contact has there. */
  protected onToggle(kind: 'invoice' | 'delivery', isShown: boolean): void {
    if (!isShown) return;
    const contact = this.contact();
    if (contact) this.form[kind]().value.set(contactAddresses(contact)[kind]);
    this.form[kind].countryCode().value.update((code) => code || ONLY_COUNTRY);
  }
  private takeOver(contact: Contact, { keepsTyped }: { keepsTyped: boolean }): void {
    const { customer } = contactAddresses(contact);
    const { name, address, zipCode, city, countryCode } = this.form.customer;
    const taken = [
      [this.form.contactGuid, contact.contactGuid],
      [this.form.email, contact.emailAddress ?? ''],
      [name, customer.name],
      [address, customer.address],
      [zipCode, customer.zipCode],
      [city, customer.city],
      [countryCode, customer.countryCode || ONLY_COUNTRY],
    ] as const;
    for (const [field, value] of taken) if (!keepsTyped || !field().dirty()) field().value.set(value);
  }

  protected async save(): Promise<void> {
    if (this.isSaving()) return;
    this.notifications.closeErrors();
    this.missingBookingCapacityError.set('');
    this.isOutdated.set(false);
    this.isSaving.set(true);
    if (await this.isAsSeen()) await this.send();
    if (!this.screen.destroyed) this.isSaving.set(false);
  }
  /** Nobody orders another time, or at another price, than the cart has shown. */
  private async isAsSeen(): Promise<boolean> {
    try {
      const isSame = await this.cart.check(this.shop());
      this.isOutdated.set(!isSame);
      if (!isSame && this.screen.destroyed) this.notifications.toastrError(OUTDATED);
      return isSame;
    } catch (failure) {
      this.notifications.toastrError(failure);
      return false;
    }
  }
  private async send(): Promise<void> {
    const shop = this.shop();
    const articles = this.articles();
    const order = this.order();
    try {
      const created = await this.orders.post(order, true);
      // Also when the visitor has gone elsewhere in the meantime: nothing is ordered twice.
      this.cart.clear(shop, articles);
      if (this.screen.destroyed) this.notifications.toastrSuccess(THANKS);
      else this.onCheckoutComplete.emit({ ...created, timeZone: order.timeZone });
    } catch (failure) {
      const full = this.screen.destroyed ? [] : linesWithout(fullSlotsOf(failure), articles);
      this.cart.notes.set(fullyBooked(full));
      this.missingBookingCapacityError.set([...new Set(full.map(({ name }) => name))].join(', '));
      if (!full.length) this.notifications.toastrError(isAnswerLost(failure) ? LOST : failure);
    }
  }
  private order() {
    const { email, showInvoice, showDelivery, ...addresses } = this.values();
    return {
      shopId: this.shop().shopId,
      // Gone with the sign-in: nobody else may order as this contact.
      contactGuid: this.contact()?.contactGuid ?? null,
      ...sentAddresses(addresses),
      email,
      showInvoice: showInvoice && this.hasPrice(),
      showDelivery: showDelivery && this.physical(),
      culture: ORDER_CULTURE,
      timeZone: Intl.DateTimeFormat().resolvedOptions().timeZone || null,
      orderItems: this.articles().map((line) => ownKeysInPascalCase(orderLine(line, addresses.customer.name))),
    };
  }
}

/** The times that an order was refused for. */
function fullSlotsOf(failure: unknown): FullSlots {
  const body = failure instanceof ApiFailure && (Object(failure.body) as Partial<MissingCapacity>);
  return (body && body.ErrorMessage?.includes(MISSING_CAPACITY) && body.ResourceSlots) || [];
}
