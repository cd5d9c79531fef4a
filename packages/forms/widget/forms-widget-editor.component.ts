import { Component, computed, inject, input, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { RecordFieldComponent } from '@velko/core/widgets/record-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import type { ContentFilterRule } from '@velko/records/field-records';
import { FormsService } from '../shared/forms.service';
import { type EntryChoice, FormsWidgetFilterComponent } from './forms-widget-filter.component';

/** Which form a widget shows, and what visitors may do with its entries. */
@Component({
  selector: 'forms-widget-editor',
  imports: [CheckControlComponent, ChoiceFieldComponent, RecordFieldComponent, TranslatePipe],
  templateUrl: './forms-widget-editor.component.html',
})
export class FormsWidgetEditorComponent implements WidgetEditor {
  private readonly dialogs = inject(DialogService);
  private readonly service = inject(FormsService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly formName = setting(this.widget, 'formName', '');
  protected readonly viewModeFieldGroups = setting(this.widget, 'viewModeFieldGroups', '');
  private readonly allowList = setting(this.widget, 'allowList', false);
  private readonly allowView = setting(this.widget, 'allowView', false);
  private readonly allowEdit = setting(this.widget, 'allowEdit', false);
  private readonly createdByFilter = setting(this.widget, 'createdByFilter', 'user');
  private readonly filter = setting<readonly ContentFilterRule[] | null>(this.widget, 'filter', null);

  protected readonly flags = [
    { text: 'forms-widget-editor.component.html.Allow create', value: setting(this.widget, 'allowCreate', true) },
    {
      text: 'forms-widget-editor.component.html.Allow temporary save',
      value: setting(this.widget, 'allowTempSave', false),
    },
    {
      text: 'forms-widget-editor.component.html.Allow sending a copy',
      value: setting(this.widget, 'allowForward', false),
    },
    {
      text: 'forms-widget-editor.component.html.Show list',
      value: this.allowList,
      set: (isOn: boolean) => this.onList(isOn),
    },
    {
      text: 'forms-widget-editor.component.html.Allow view',
      value: this.allowView,
      set: (isOn: boolean) => this.onView(isOn),
    },
    {
      text: 'forms-widget-editor.component.html.Allow edit',
      value: this.allowEdit,
      set: (isOn: boolean) => this.onEdit(isOn),
    },
    { text: 'forms-widget-editor.component.html.Allow search', value: setting(this.widget, 'allowSearch', false) },
    {
      text: 'forms-widget-editor.component.html.Allow change of view mode',
      value: setting(this.widget, 'allowChangeViewMode', true),
    },
    {
      text: 'forms-widget-editor.component.html.Show names of fields in the list',
      value: setting(this.widget, 'showListFieldLabels', true),
    },
    {
      text: 'forms-widget-editor.component.html.Show hidden fields in the list',
      value: setting(this.widget, 'showHiddenFieldsInList', false),
    },
  ];

  protected readonly forms = loaded(
    () => this.applet().appletGuid,
    (guid) => this.service.getAll(guid, 'FieldGroups,FieldGroups.Fields'),
    [],
  );
  protected readonly form = computed(() => this.forms.value().find(({ name }) => name === this.formName()));
  protected readonly viewModes = [
    { id: '', text: 'forms-widget-editor.component.html.All below each other' },
    { id: 'steps', text: 'forms-widget-editor.component.html.Step by step' },
    { id: 'expandcollapse', text: 'forms-widget-editor.component.html.Open and close' },
  ];
  protected readonly isAdvancedVisible = signal(false);

  constructor() {
    inject(KitStyles);
  }

  /** The rules are about the fields of one form. */
  protected onForm(name: string): void {
    this.formName.set(name);
    if (this.filter()) this.filter.set(null);
  }
  /** An entry is opened in the list, and corrected once it is open. */
  private onList(isOn: boolean): void {
    this.allowList.set(isOn);
    if (!isOn) this.onView(false);
  }
  private onView(isOn: boolean): void {
    this.allowView.set(isOn);
    if (isOn) this.allowList.set(true);
    else this.allowEdit.set(false);
  }
  private onEdit(isOn: boolean): void {
    this.allowEdit.set(isOn);
    if (isOn) this.onView(true);
  }

  protected async onEditFilter(): Promise<void> {
    const form = this.form();
    if (!form) return;
    const before = { createdByFilter: this.createdByFilter(), filter: this.filter() };
    const chosen = await this.dialogs.open<EntryChoice, FormsWidgetFilterComponent>(
      FormsWidgetFilterComponent,
      (dialog) => dialog.begin(form, before),
      'lg',
    );
    if (!chosen) return;
    this.createdByFilter.set(chosen.createdByFilter);
    this.filter.set(chosen.filter);
  }
}
