import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { channelForm } from './channel-form';
import { ChannelFrameComponent } from './channel-frame.component';
import { LayoutTemplateFieldComponent } from './layout-template-field.component';

const CATEGORIES = [
  { id: 'UNCATEGORIZED', name: 'publishing-portal.component.ts.Uncategorized' },
  { id: 'COMPANY', name: 'publishing-portal.component.ts.Company' },
  { id: 'ASSOCIATION', name: 'publishing-portal.component.ts.Association' },
];

/** The applet in the web portal and in the portal's app, and how it is listed there. */
@Component({
  selector: 'publishing-portal',
  imports: [
    ChannelFrameComponent,
    FormField,
    FormFieldComponent,
    LayoutTemplateFieldComponent,
    SelectControlComponent,
    SwitchControlComponent,
    TranslatePipe,
  ],
  templateUrl: './publishing-portal.component.html',
  styleUrl: './channel-cards.css',
})
export class PublishingPortalComponent {
  private readonly translate = inject(TranslateService);

  protected readonly channel = channelForm({
    channel: () => 'portal',
    values: (layout) => ({
      PublishOnWeb: false,
      PublishInApp: false,
      IsIndexable: false,
      Tags: '',
      AboutText: '',
      CategoryId: '',
      WebLayoutTemplateId: layout,
      AppLayoutTemplateId: layout,
    }),
    rules: (portal) => {
      required(portal.CategoryId);
      required(portal.WebLayoutTemplateId);
      required(portal.AppLayoutTemplateId);
    },
  });
  protected readonly categoryItems = CATEGORIES.map(({ id, name }) => ({
    id,
    text: this.translate.instant(name) as string,
  }));
}
