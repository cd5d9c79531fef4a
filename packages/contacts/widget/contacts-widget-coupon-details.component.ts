import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { loaded } from '@velko/core/lists/loaded';
import { HtmlPipe } from '@velko/core/markup/html.pipe';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import { type Contact, contactName } from '@velko/records/contact';
import { type ContactCoupon, CouponConsumptionMode, isWithin } from '@velko/records/coupon';
import { pictureOf } from '@velko/records/file-address';
import { typedMarkup } from '@velko/records/typed-markup';
import { type CouponUse, CouponUses } from './coupon-uses';

const { Slider, QRCode, Both } = CouponConsumptionMode;
/** Let go above this the slider counts as pushed to its end. */
const NEARLY = 90;
const STATES: Readonly<Record<CouponUse | 'ready', { readonly text: string; readonly icon?: string }>> = {
  ready: { text: 'contacts-widget-coupon-details.component.html.Consume' },
  running: { text: 'contacts-widget-coupon-details.component.html.Registers', icon: 'fa-spinner fa-spin' },
  successful: { text: 'contacts-widget-coupon-details.component.html.Successful', icon: 'fa-check' },
  failed: { text: 'contacts-widget-coupon-details.component.html.Failed', icon: 'fa-times' },
};

/** A coupon to use up at the counter, by a slider or a touch of its code. */
@Component({
  selector: 'contacts-widget-coupon-details',
  imports: [DatePipe, HtmlPipe, TranslatePipe, WidgetMenuComponent],
  templateUrl: './contacts-widget-coupon-details.component.html',
  styleUrl: './contacts-widget-coupon-details.component.css',
})
export class ContactsWidgetCouponDetailsComponent {
  private readonly uses = inject(CouponUses);

  readonly contactCoupon = input.required<ContactCoupon>();
  readonly contact = input.required<Contact>();
  readonly back = output<void>();

  protected readonly coupon = computed(() => this.contactCoupon().coupon);
  protected readonly description = computed(() => typedMarkup(this.coupon()?.description));
  protected readonly holder = computed(() => contactName(this.contact()));
  protected readonly picture = computed(() => pictureOf(this.coupon()));
  /** How it can be used today, if it can. */
  private readonly mode = computed(() => {
    const { isConsumable, coupon, validEndDate } = this.contactCoupon();
    return isConsumable && isWithin(coupon?.validStartDate, validEndDate) && coupon?.consumptionMode;
  });
  protected readonly hasSlider = computed(() => this.mode() === Slider || this.mode() === Both);
  protected readonly hasCode = computed(() => this.mode() === QRCode || this.mode() === Both);
  protected readonly code = loaded(
    () => (this.hasCode() && this.contactCoupon().externalConsumptionQRCode) || undefined,
    (text) => import('@velko/core/media/qr-picture').then(({ qrPicture }) => qrPicture(text)),
  );

  /** Where the finger came down on the slider, from 0 to 1. */
  protected readonly pressedAt = signal(0);
  protected readonly use = computed(() => this.uses.of(this.contactCoupon().contactCouponGuid));
  protected readonly state = computed(() => STATES[this.use() ?? 'ready']);
  protected readonly isClosed = computed(() => this.use() === 'running' || this.use() === 'successful');

  protected onUse(): void {
    void this.uses.begin(this.contactCoupon().contactCouponGuid);
  }
  protected onSlide(slider: HTMLInputElement): void {
    // A tap near the end takes it there too, and is none.
    const isPushed = slider.valueAsNumber > NEARLY && this.pressedAt() < 0.5;
    slider.value = isPushed ? '100' : '0';
    if (isPushed) this.onUse();
  }
}
