import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { email, FormField, pattern } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm, type Saving } from '@velko/core/panes/saved-form';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import { SubscriptionService } from '@velko/core/users/subscription.service';
import { PaymentInterval, type Subscription } from '@velko/records/user';
import { APP_CONFIG } from '../app-config';
import { SubscriptionAreaComponent } from './subscription-area.component';

function toBilling(subscription: Subscription) {
  return {
    billingName: subscription.billingName,
    billingAddress: subscription.billingAddress ?? '',
    billingZipCode: subscription.billingZipCode ?? '',
    billingCity: subscription.billingCity ?? '',
    billingCountry: subscription.billingCountry ?? '',
    paymentInterval: subscription.paymentInterval ?? null,
    billingEmail: subscription.billingEmail ?? '',
  };
}
type Billing = ReturnType<typeof toBilling>;

/** Who is billed for a subscription, and how often. */
@Component({
  selector: 'subscription-detail',
  imports: [
    DatePipe,
    FormField,
    FormFieldComponent,
    SavePaneComponent,
    SelectControlComponent,
    TabFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './subscription-detail.component.html',
})
export class SubscriptionDetailComponent {
  private readonly auth = inject(AuthService);
  private readonly members = inject(SubscriptionMemberService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly service = inject(SubscriptionService);
  private readonly translate = inject(TranslateService);
  private readonly startRoute = inject(APP_CONFIG).startRoute;
  protected readonly area = inject(SubscriptionAreaComponent);

  /** The open tab, from the address. */
  readonly property = input.required<string>();

  protected readonly tabs = [
    { path: 'billing', name: 'subscription-detail.component.ts.Billing', icon: 'fa-credit-card' },
    { path: 'properties', name: 'subscription-detail.component.ts.Properties', icon: 'fa-bars' },
  ];
  protected readonly intervals = [
    { id: PaymentInterval.Monthly, text: this.text('subscription-detail.component.html.Monthly') },
    { id: PaymentInterval.Yearly, text: this.text('subscription-detail.component.html.Yearly') },
  ];
  protected readonly form = savedForm<Billing>({
    record: this.area.subscriptionGuid,
    refresh: () => this.area.refresh(),
    stored: () => toBilling(this.area.subscription()),
    rules: (billing) => {
      required(billing.billingName);
      required(billing.billingAddress);
      required(billing.billingZipCode);
      pattern(billing.billingZipCode, /^\d*$/, { message: 'form-field.component.html.Required field' });
      required(billing.billingCity);
      required(billing.billingCountry);
      required(billing.billingEmail);
      email(billing.billingEmail, { message: 'subscription-detail.component.html.Invalid e-mail address' });
      required(billing.paymentInterval);
    },
    save: (billing) => this.save(billing),
    saved: () => this.onSaved(),
    keptBelow: this.area.url,
    success: () =>
      this.area.subscription().subscriptionGuid
        ? 'subscription-detail.component.ts.The subscription has been saved'
        : 'subscription-detail.component.ts.The subscription has been created',
  });
  /** What is still missing stands on the first tab. */
  protected readonly saving: Saving = {
    ...this.form,
    showErrors: () => {
      void this.router.navigateByUrl(`${this.area.url()}/billing`);
      this.form.showErrors();
    },
  };

  private async save(billing: Billing): Promise<void> {
    const { subscriptionId, subscriptionGuid, plan } = this.area.subscription();
    const ids = { subscriptionId, subscriptionGuid, plan };
    const stored = await this.service.save({ ...ids, ...billing, sendWeeklyDigestMail: true });
    this.area.update(stored);
    if (subscriptionGuid) {
      const { billingName } = billing;
      this.members.changeActiveSubscriptionMember(subscriptionId, (member) => ({
        ...member,
        subscription: { ...member.subscription!, billingName },
      }));
    } else if (!this.auth.user()?.subscriptionMember) {
      // It is stored, whatever comes of this: the first subscription is the one to work in.
      await this.members
        .setActiveSubscriptionMember(undefined, this.area.subscription())
        .catch((failure: unknown) => this.notifications.toastrError(failure));
    }
  }
  /** A new subscription goes on at its own address, the first one with its applets. */
  private async onSaved(): Promise<void> {
    if (this.area.subscriptionGuid() !== 'create') return;
    const { subscriptionGuid } = this.area.subscription();
    const active = this.auth.user()?.subscriptionMember?.subscription;
    const isFirst = active?.subscriptionGuid === subscriptionGuid;
    await this.router.navigate(isFirst ? ['/', this.startRoute] : ['/subscriptions', subscriptionGuid], {
      replaceUrl: true,
    });
  }
  private text(key: string): string {
    return this.translate.instant(key) as string;
  }
}
