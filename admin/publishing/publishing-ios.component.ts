import { Component } from '@angular/core';
import { FormField, maxLength } from '@angular/forms/signals';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { ChannelFrameComponent } from './channel-frame.component';
import { ChoiceOptionsComponent } from './choice-options.component';
import { LayoutTemplateFieldComponent } from './layout-template-field.component';
import { PictureSlotsComponent } from './picture-slots.component';
import { appStoreCategories } from './store-categories';
import { storeForm } from './store-form';
import { iosPictures } from './store-pictures';
import { StoreStatusComponent } from './store-status.component';
import { StoreSubmitComponent } from './store-submit.component';

/** The applet's own app on the App Store. */
@Component({
  selector: 'publishing-ios',
  imports: [
    ChannelFrameComponent,
    ChoiceOptionsComponent,
    FormField,
    FormFieldComponent,
    LayoutTemplateFieldComponent,
    PictureSlotsComponent,
    StoreStatusComponent,
    StoreSubmitComponent,
  ],
  templateUrl: './publishing-ios.component.html',
})
export class PublishingIOSComponent {
  protected readonly categories = appStoreCategories;
  protected readonly sections = iosPictures;

  protected readonly listing = storeForm({
    channel: 'ios',
    texts: {
      AppId: '',
      Version: '',
      Name: '',
      Subtitle: '',
      Category: '',
      Category2: '',
      Description: '',
      Keywords: '',
      PromotionalText: '',
      PrivacyPolicyUrl: '',
      SupportUrl: '',
      MarketingUrl: '',
    },
    pictures: iosPictures,
    rules: ({ Name }) => maxLength(Name, 30),
  });
}
