import { Component, computed, inject, input, model } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { ShopService } from '../shared/shop.service';

/** Which shop a widget shows, and under which heading. */
@Component({
  selector: 'ecommerce-widget-editor',
  imports: [ChoiceFieldComponent, FormFieldComponent],
  template: `
    <choice-field
      label="ecommerce-widget-editor.component.html.Shop"
      [choices]="choices()"
      [value]="shopName() ?? ''"
      (valueChange)="shopName.set($event || null)"
    />
    @if (shopName()) {
      <form-field label="ecommerce-widget-editor.component.html.Header">
        <input #field class="form-control" [value]="header()" (input)="header.set(field.value)" />
      </form-field>
    }
  `,
})
export class EcommerceWidgetEditorComponent implements WidgetEditor {
  private readonly service = inject(ShopService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly shopName = setting<string | null>(this.widget, 'shopName', null);
  protected readonly header = setting(this.widget, 'header', '');
  private readonly shops = loaded(
    () => this.applet().appletGuid,
    (guid) => this.service.getShops(guid),
    [],
  );
  protected readonly choices = computed(() => [
    { id: '', text: '' },
    ...this.shops.value().map(({ name }) => ({ id: name, text: name })),
  ]);
}
