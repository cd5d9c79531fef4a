import { Component, computed, inject, linkedSignal, signal, untracked } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { HelpButtonComponent } from '@velko/core/forms/help-button.component';
import { required } from '@velko/core/forms/required';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { toggled } from '@velko/core/lists/toggled';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { recordForm } from '@velko/core/panes/record-form';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { EcommerceContactRegisterService } from '../shared/ecommerce-contact-register.service';
import { ShopService } from '../shared/shop.service';
import { OpenShopComponent } from './open-shop.component';

/** What the shop's letters are made of, with the variables that are filled in. */
const LETTERS = [
  {
    key: 'emailTemplate',
    name: 'shop-properties.component.html.Email template',
    help: 'shop-properties.component.html.The following variables are available to use and will be replace when sending the e-mail.',
    variables: '$content',
  },
  {
    key: 'orderConfirmationMessage',
    name: 'shop-properties.component.html.Order confirmation text',
    help: 'shop-properties.component.html.The following variables are available to use and will be replace when sending the order confirmation.',
    variables: '$orderNumber, $orderTotalPrice, $orderDate, $orderItems',
  },
] as const;

/** What a shop is called, what it writes to its customers, and where they stand. */
@Component({
  selector: 'shop-properties',
  imports: [
    FormField,
    FormFieldComponent,
    HelpButtonComponent,
    RecordDatesComponent,
    SavePaneComponent,
    SelectControlComponent,
    SwitchControlComponent,
    TranslatePipe,
  ],
  templateUrl: './shop-properties.component.html',
})
export class ShopPropertiesComponent {
  private readonly registers = inject(EcommerceContactRegisterService);
  private readonly service = inject(ShopService);
  protected readonly area = inject(AppletArea);

  protected readonly shop = inject(OpenShopComponent).shop;
  protected readonly letters = LETTERS;
  /** Those whose variables are shown. */
  protected readonly explained = signal<readonly string[]>([]);

  protected readonly form = recordForm(this.shop, {
    stored: () => {
      const { name, emailAddress, emailTemplate, orderConfirmationMessage, contactRegisterGuid } = this.shop.record();
      return {
        name,
        emailAddress: emailAddress ?? '',
        emailTemplate: emailTemplate ?? '',
        orderConfirmationMessage: orderConfirmationMessage ?? '',
        contactRegisterGuid: contactRegisterGuid ?? null,
      };
    },
    rules: (shop) => required(shop.name),
    save: (values) => {
      const { shopId, shopGuid, appletGuid } = this.shop.record();
      return this.service.save({ appletGuid, shopId, shopGuid, ...values });
    },
    created: 'shop-detail.component.ts.The shop has been created',
    saved: 'shop-detail.component.ts.The shop has been saved',
    opensAt: ({ shopGuid }) => `${shopGuid}/properties`,
  });
  protected readonly nameHint = renamingHint(() => this.shop.record().name, this.form.fields.name);

  /** The stored shop tells anew whether it has one; whoever empties the box still sees it, to choose another. */
  protected readonly hasRegister = linkedSignal(
    () => !!this.shop.record() && !!untracked(this.form.fields.contactRegisterGuid().value),
  );
  protected readonly contactRegisters = loaded(
    () => (this.hasRegister() ? this.area.applet().appletGuid : undefined),
    (guid) => this.registers.getContactRegisters(guid),
    [],
  );
  protected readonly choices = computed(() =>
    this.contactRegisters.value().map(({ contactRegisterGuid, name }) => ({ id: contactRegisterGuid, text: name })),
  );

  protected onToggleShowContactRegisters(hasRegister: boolean): void {
    this.hasRegister.set(hasRegister);
    if (!hasRegister) this.form.fields.contactRegisterGuid().value.set(null);
  }
  protected onHelp(key: string): void {
    this.explained.update((open) => toggled(open, key));
  }
}
