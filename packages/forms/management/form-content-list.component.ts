import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FieldFilterComponent } from '@velko/core/fields/field-filter.component';
import { FieldTextPipe } from '@velko/core/fields/field-text.pipe';
import { ExcelService } from '@velko/core/files/excel.service';
import { FilterDropComponent } from '@velko/core/lists/filter-drop.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { withActions } from '@velko/core/lists/record-list';
import { listOf } from '@velko/core/lists/whole-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import { fieldsOf, inOrder } from '@velko/records/field';
import { filterEntries, type FilterRule, hasSearchFields } from '@velko/records/field-filter';
import { readFieldGroups } from '@velko/records/field-records';
import { type Entry, exportRows, newestFirst } from '../shared/entries';
import { FormContentService } from '../shared/form-content.service';
import { FormsService } from '../shared/forms.service';
import { ownForm } from '../shared/own-form';

/** All that was answered to one form, newest first. */
@Component({
  selector: 'form-content-list',
  imports: [
    DatePipe,
    FieldFilterComponent,
    FieldTextPipe,
    FilterDropComponent,
    ListFrameComponent,
    ListItemComponent,
    TranslatePipe,
  ],
  templateUrl: './form-content-list.component.html',
})
export class FormContentListComponent {
  private readonly area = inject(AppletArea);
  private readonly excel = inject(ExcelService);
  private readonly forms = inject(FormsService);
  private readonly service = inject(FormContentService);
  private readonly translation = inject(TranslationService);

  /** From the address. */
  readonly formGuid = input.required<string>();
  protected readonly url = computed(() => `${this.area.url()}/${this.formGuid()}/content`);

  protected readonly form = loaded(this.formGuid, async (guid) => ownForm(await this.forms.get(guid), this.area));
  private readonly contents = loaded(
    () => this.form.value()?.appletObjectFormGuid,
    (guid) => this.service.getAll(guid),
    [],
  );
  protected readonly groups = computed(() => readFieldGroups('appletObjectForm', this.form.value()?.fieldGroups));
  protected readonly hasFilter = computed(() => hasSearchFields(this.groups()));
  private readonly fields = computed(() => fieldsOf(this.groups()));
  protected readonly listFields = computed(() => this.fields().filter(({ isList }) => isList));
  /** A number alone says nothing of an entry: the first field of each group has room on its card. */
  protected readonly cardFields = computed(() =>
    inOrder(this.groups()).flatMap(({ fields }) => inOrder(fields).find(({ isList }) => isList) ?? []),
  );

  private readonly entries = computed(() => newestFirst(this.contents.value()));
  // They are about the fields of one form.
  protected readonly rules = linkedSignal({ source: this.formGuid, computation: (): readonly FilterRule[] => [] });
  private readonly filtered = computed(() =>
    filterEntries(this.entries(), this.rules(), this.fields(), ({ answers }, id) => answers.get(id) ?? '', true),
  );
  protected readonly all = withActions(
    listOf(this.entries, () => (this.form.value() ? this.contents : this.form), {
      by: 'content.appletObjectFormContentId',
      isOrdered: true,
      only: this.filtered,
    }),
    {
      url: this.url,
      firstTab: 'edit',
      question: 'form-content-list.component.html.Do you want to delete this form content?',
      deleted: 'form-content-list.component.ts.The form content has been deleted',
      delete: ({ content }: Entry) => this.service.delete(content),
    },
  );

  constructor() {
    breadCrumbs(() => {
      const form = this.form.value();
      return form ? [{ name: form.name }, { name: 'form-content.component.ts.Content' }] : [];
    });
  }

  /** Writes all that pass the filter, whatever is searched for. */
  protected async onExportExcel(): Promise<void> {
    const [id, created, modified] = await Promise.all([
      this.translation.get('form-content-list.component.ts.Id'),
      this.translation.get('form-content-list.component.ts.Created'),
      this.translation.get('form-content-list.component.ts.Last modified'),
    ]);
    const rows = exportRows(this.groups(), this.filtered(), { id, created, modified });
    await this.excel.exportAsExcelFile(rows, `${this.form.value()!.name}_export_${Date.now()}`);
  }
}
