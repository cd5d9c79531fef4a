import { Component, computed, inject } from '@angular/core';
import { FormField, required, validate } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { DateControlComponent } from '@velko/core/forms/date-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { CouponConsumptionMode } from '@velko/records/coupon';
import { pictureOf } from '@velko/records/file-address';
import { CouponService } from '../shared/coupon.service';
import { CouponDetailComponent } from './coupon-detail.component';
import { OpenRegisterComponent } from './open-register.component';

const MODES = [
  { id: CouponConsumptionMode.Slider, text: 'coupon-properties.component.html.Slider' },
  { id: CouponConsumptionMode.QRCode, text: 'coupon-properties.component.html.QR code' },
  { id: CouponConsumptionMode.Both, text: 'coupon-properties.component.html.Slider and QR code' },
];

/** What a coupon promises, when, and how it is used. */
@Component({
  selector: 'coupon-properties',
  imports: [
    ChoiceControlComponent,
    DateControlComponent,
    FormField,
    FormFieldComponent,
    ImageUploadComponent,
    SavePaneComponent,
  ],
  templateUrl: './coupon-properties.component.html',
})
export class CouponPropertiesComponent {
  private readonly detail = inject(CouponDetailComponent);
  private readonly open = inject(OpenRegisterComponent);
  private readonly router = inject(Router);
  private readonly service = inject(CouponService);
  protected readonly area = inject(AppletArea);

  private readonly coupon = this.detail.coupon.record;
  protected readonly canSave = computed(() => this.area.hasPermission(this.detail.coupon.isNew() ? 'create' : 'edit'));
  protected readonly picture = computed(() => pictureOf(this.coupon()));
  protected readonly modes = MODES;

  protected readonly form = savedForm({
    record: this.detail.couponGuid,
    refresh: this.detail.coupon.refresh,
    stored: () => {
      const coupon = this.coupon();
      return {
        name: coupon.name,
        description: coupon.description ?? '',
        imageFilePath: coupon.imageFilePath ?? null,
        validStartDate: coupon.validStartDate ?? null,
        validEndDate: coupon.validEndDate ?? null,
        consumptionMode: coupon.consumptionMode ?? CouponConsumptionMode.Slider,
      };
    },
    rules: (coupon) => {
      required(coupon.name);
      validate(coupon.validEndDate, ({ value, valueOf }) => {
        const start = valueOf(coupon.validStartDate);
        const end = value();
        if (!start || !end || Date.parse(end) >= Date.parse(start)) return undefined;
        return { kind: 'period', message: 'coupon-properties.component.ts.The last day lies before the first' };
      });
    },
    save: async (values) => {
      const { contactRegisterGuid } = this.open.register();
      const { couponGuid } = this.coupon();
      const body = { contactRegisterGuid, ...values };
      const saved = await (couponGuid
        ? this.service.putCoupon({ ...body, couponGuid })
        : this.service.postCoupon(body));
      this.detail.coupon.value.set(saved);
    },
    success: () =>
      this.detail.coupon.isNew()
        ? 'coupon-properties.component.ts.The coupon has been created'
        : 'coupon-properties.component.ts.The coupon has been saved',
    // A coupon is made to be given.
    saved: () => this.detail.coupon.isNew() && this.onCreated(),
  });

  private async onCreated(): Promise<void> {
    const url = `${this.open.url()}/coupons/${this.coupon().couponGuid}/contacts`;
    await this.router.navigateByUrl(url, { replaceUrl: true });
  }
}
