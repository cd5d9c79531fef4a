import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { ChoiceControlComponent } from '@velko/core/forms/choice-control.component';
import { DateControlComponent } from '@velko/core/forms/date-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { notBefore } from '@velko/core/forms/not-before';
import { required } from '@velko/core/forms/required';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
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
  private readonly coupon = inject(CouponDetailComponent).coupon;
  private readonly register = inject(OpenRegisterComponent).register;
  private readonly service = inject(CouponService);

  protected readonly picture = computed(() => pictureOf(this.coupon.record()));
  protected readonly modes = MODES;

  protected readonly form = recordForm(this.coupon, {
    stored: () => {
      const coupon = this.coupon.record();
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
      notBefore(coupon.validEndDate, coupon.validStartDate);
    },
    save: (values) => {
      const { couponGuid } = this.coupon.record();
      const { contactRegisterGuid } = this.register.record();
      return this.service.save({ couponGuid, contactRegisterGuid, ...values });
    },
    created: 'coupon-properties.component.ts.The coupon has been created',
    saved: 'coupon-properties.component.ts.The coupon has been saved',
    // A coupon is made to be given.
    opensAt: ({ couponGuid }) => `${couponGuid}/contacts`,
  });
}
