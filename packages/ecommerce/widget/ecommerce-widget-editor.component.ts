import { Component, inject, input, model } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { RecordFieldComponent } from '@velko/core/widgets/record-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { ShopService } from '../shared/shop.service';

/** Which shop a widget shows, and under which heading. */
@Component({
  selector: 'ecommerce-widget-editor',
  imports: [FormFieldComponent, RecordFieldComponent],
  template: `
    <record-field
      label="ecommerce-widget-editor.component.html.Shop"
      emptyText="ecommerce-widget-editor.component.html.There are no shops yet. Create one in the plugin E-commerce."
      [of]="shops"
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
  protected readonly shops = loaded(
    () => this.applet().appletGuid,
    (guid) => this.service.getAll(guid),
    [],
  );
}
