import { Component } from '@angular/core';
import { FormField, maxLength } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { StoreSubmissionStatus } from '@velko/records/store-listing';
import { ChannelFrameComponent } from './channel-frame.component';
import { ChoiceOptionsComponent } from './choice-options.component';
import { LayoutTemplateFieldComponent } from './layout-template-field.component';
import { PictureSlotsComponent } from './picture-slots.component';
import { googlePlayCategories } from './store-categories';
import { storeForm } from './store-form';
import { androidPictures } from './store-pictures';
import { StoreStatusComponent } from './store-status.component';
import { StoreSubmitComponent } from './store-submit.component';

/** The applet's own app on Google Play. */
@Component({
  selector: 'publishing-android',
  imports: [
    ChannelFrameComponent,
    ChoiceOptionsComponent,
    FormField,
    FormFieldComponent,
    LayoutTemplateFieldComponent,
    PictureSlotsComponent,
    StoreStatusComponent,
    StoreSubmitComponent,
    TranslatePipe,
  ],
  templateUrl: './publishing-android.component.html',
})
export class PublishingAndroidComponent {
  protected readonly Status = StoreSubmissionStatus;
  protected readonly categories = googlePlayCategories;
  protected readonly types = { APPLICATION: 'store-listing.component.html.Application' };
  protected readonly sections = androidPictures;

  protected readonly listing = storeForm({
    channel: 'android',
    texts: {
      AppId: '',
      Version: '',
      Title: '',
      ShortDescription: '',
      Description: '',
      TypeOfApp: '',
      Category: '',
      PrivacyPolicyUrl: '',
      PromotionVideoUrl: '',
      WebsiteUrl: '',
      Email: '',
      Phone: '',
    },
    pictures: androidPictures,
    rules: ({ Version, Title, ShortDescription }) => {
      maxLength(Version, 5);
      maxLength(Title, 50);
      maxLength(ShortDescription, 80);
    },
  });
}
