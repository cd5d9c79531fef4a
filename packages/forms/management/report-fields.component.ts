import { Component, computed, input, model, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { kindOf } from '@velko/core/fields/field-kinds';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { PanelEntryComponent } from '@velko/core/panes/panel-entry.component';
import { newRow } from '@velko/core/panes/saved-rows';
import { FieldType, inOrder } from '@velko/records/field';
import type { StoredField } from '@velko/records/field-records';
import type { AppletObjectForm } from '@velko/records/form';
import { type AppletObjectFormReportField, ReportFieldType } from '@velko/records/form-report';
import { reportKindOf, reportKinds } from './report-kinds';

const inTurn = <T extends { readonly sortOrder?: number | null }>(items: readonly T[]) =>
  inOrder(items.map((item) => ({ item, sortOrder: item.sortOrder ?? null }))).map(({ item }) => item);

/** The panel in which a report's fields are chosen, and how each of them is shown. */
@Component({
  selector: 'report-fields',
  imports: [
    FormFieldComponent,
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    NumberControlComponent,
    PanelEntryComponent,
    TranslatePipe,
  ],
  templateUrl: './report-fields.component.html',
})
export class ReportFieldsComponent {
  readonly reportId = input.required<number>();
  readonly form = input.required<AppletObjectForm>();
  readonly rows = model.required<AppletObjectFormReportField[]>();

  protected readonly ordered = computed(() => inOrder(this.rows()));
  protected readonly groups = computed(() =>
    inTurn(this.form().fieldGroups ?? []).map(({ fields }) => inTurn(fields ?? [])),
  );
  /** The guid of the field whose settings are open. */
  protected readonly open = signal<string | undefined>(undefined);

  protected readonly kinds = reportKinds;
  protected readonly kindOf = reportKindOf;
  protected readonly iconOf = (field?: StoredField<'appletObjectForm'>) =>
    kindOf(field?.fieldType ?? FieldType.Text).icon;

  protected onAddField(field: StoredField<'appletObjectForm'>): void {
    const row: AppletObjectFormReportField = {
      ...newRow('appletObjectFormReportField'),
      appletObjectFormReportId: this.reportId(),
      appletObjectFormFieldId: field.appletObjectFormFieldId,
      reportFieldType: ReportFieldType.Table,
      sortOrder: Math.max(0, ...this.rows().map(({ sortOrder }) => sortOrder)) + 1,
      field,
    };
    this.rows.update((rows) => [...rows, row]);
    this.open.set(row.appletObjectFormReportFieldGuid);
  }
  protected onChange(row: AppletObjectFormReportField, change: Partial<AppletObjectFormReportField>): void {
    this.rows.update((rows) => rows.map((each) => (each === row ? { ...row, ...change } : each)));
  }
  /** What is no number changes nothing. */
  protected onSortOrder(row: AppletObjectFormReportField, { value }: NumberControlComponent<number>): void {
    const sortOrder = value() ?? row.sortOrder;
    value.set(sortOrder);
    this.onChange(row, { sortOrder });
  }
  protected onDeleteField(row: AppletObjectFormReportField): void {
    this.rows.update((rows) => rows.filter((each) => each !== row));
  }
}
