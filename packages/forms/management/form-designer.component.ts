import { Component, computed, inject, input, signal } from '@angular/core';
import { apply } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { confirmLoss, fieldGroupsRules, nextId, openParts, storedIds, withIds } from '@velko/core/fields/field-design';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import type { FieldGroup } from '@velko/records/field';
import { readFieldGroups, writeFieldGroups } from '@velko/records/field-records';
import type { AppletObjectForm, RssPredefinedValuesFormat } from '@velko/records/form';
import { FormsService } from '../shared/forms.service';
import { ownForm } from '../shared/own-form';
import { FormFieldsComponent } from './form-fields.component';
import { FormIntegrationsComponent } from './form-integrations.component';
import { FormSubscribersListComponent } from './form-subscribers-list.component';

const FIELDS = { path: 'fields', name: 'form-detail.component.ts.Fields', icon: 'fa-indent' };
const NOTIFICATIONS = { path: 'notifications', name: 'form-detail.component.ts.Notifications', icon: 'fa-bell-o' };
const INTEGRATIONS = {
  name: 'form-detail.component.ts.Integrations',
  icon: 'fa-cog',
  tabs: [
    { path: 'integrations/filearchive', name: 'form-detail.component.ts.File archive', icon: 'fa-folder-open-o' },
    { path: 'integrations/rss', name: 'form-detail.component.ts.RSS feed', icon: 'fa-rss' },
  ],
};
const PROPERTIES = { path: 'properties', name: 'form-detail.component.ts.Properties', icon: 'fa-bars' };

/** All of a form that its designer changes, and one save stores. */
export interface FormDesign {
  name: string;
  description: string;
  confirmationHeader: string;
  confirmationText: string;
  fieldGroups: FieldGroup[];
  isRssActive: boolean;
  rssPredefinedValuesFormat: RssPredefinedValuesFormat;
  isFileArchiveActive: boolean;
  fileArchiveTags: string;
}
function toDesign(form: Partial<AppletObjectForm> = {}): FormDesign {
  return {
    name: form.name ?? '',
    description: form.description ?? '',
    confirmationHeader: form.confirmationHeader ?? '',
    confirmationText: form.confirmationText ?? '',
    fieldGroups: readFieldGroups('appletObjectForm', form.fieldGroups),
    isRssActive: !!form.isRssActive,
    rssPredefinedValuesFormat: form.rssPredefinedValuesFormat ?? '',
    isFileArchiveActive: !!form.isFileArchiveActive,
    fileArchiveTags: form.fileArchiveTags ?? '',
  };
}

/** Designs one form: its fields beside the form that they make, who is told of entries, and what else becomes of them. */
@Component({
  selector: 'form-designer',
  imports: [
    FormFieldComponent,
    FormFieldsComponent,
    FormIntegrationsComponent,
    FormSubscribersListComponent,
    LoadingStateComponent,
    RecordDatesComponent,
    SavePaneComponent,
    TabFrameComponent,
  ],
  templateUrl: './form-designer.component.html',
})
export class FormDesignerComponent {
  private readonly router = inject(Router);
  private readonly service = inject(FormsService);
  private readonly translation = inject(TranslationService);
  protected readonly area = inject(AppletArea);

  /** "create" for a new form. */
  readonly guid = input.required<string>();
  /** The tab in the address. */
  readonly property = input.required<string>();

  protected readonly form = opened({ url: () => this.area.url(), get: (guid) => this.read(guid) }, this.guid, () =>
    this.begin(),
  );
  protected readonly isNew = this.form.isNew;
  protected readonly url = computed(() => `${this.form.url()}/design`);
  /** A new one has its properties only, whatever the address says. */
  protected readonly tab = computed(() => (this.isNew() ? PROPERTIES.path : this.property()));
  protected readonly tabs = computed(() =>
    this.isNew() ? [PROPERTIES] : [FIELDS, NOTIFICATIONS, INTEGRATIONS, PROPERTIES],
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.isNew() ? 'create' : 'edit'));

  /** Known from the first save on, also while the address still says "create". */
  private readonly storedGuid = computed(() => this.form.value()?.appletObjectFormGuid);
  /** A save that could not be read again begins anew: its new fields have ids that only the services know. */
  private readonly round = signal(0);
  protected readonly open = openParts();
  protected readonly design = savedForm<FormDesign>({
    record: this.round,
    refresh: this.form.refresh,
    stored: () => toDesign(this.form.value()),
    rules: (design) => {
      required(design.name);
      required(design.confirmationHeader);
      required(design.confirmationText);
      apply(design.fieldGroups, fieldGroupsRules);
    },
    save: (design) => (this.storedGuid() ? this.change(design, this.storedGuid()!) : this.create(design)),
    confirm: confirmLoss(),
    takeIds: (typed, sent, stored) => ({
      ...typed,
      fieldGroups: withIds(typed.fieldGroups, storedIds(sent.fieldGroups, stored.fieldGroups)),
    }),
    keptBelow: () => this.url(),
    saved: () => this.onSaved(),
    success: () =>
      this.storedGuid()
        ? 'form-detail.component.ts.The form has been saved'
        : 'form-detail.component.ts.The form has been created',
  });
  // Asked later: while the designer is made, it doesn't know yet which form is open.
  protected readonly nameHint = renamingHint(
    () => this.form.value()?.name,
    () => this.design.fields.name(),
  );

  constructor() {
    breadCrumbs(() => {
      if (this.isNew()) return [{ name: 'form-detail.component.ts.New form' }];
      const form = this.form.value();
      return form ? [{ name: form.name }, { name: 'form-detail.component.ts.Design' }] : [];
    });
  }

  private async begin(): Promise<AppletObjectForm> {
    const name = await this.translation.get('field-designer.component.ts.Field group');
    const group = { appletObjectFormId: 0, appletObjectFormFieldGroupId: nextId(), name: `${name} 1`, sortOrder: 1 };
    const texts = { name: '', confirmationHeader: '', confirmationText: '' };
    const { appletId } = this.area.applet();
    return { appletObjectFormId: 0, appletObjectFormGuid: '', appletId, ...texts, fieldGroups: [group] };
  }
  private async read(guid: string): Promise<AppletObjectForm> {
    return ownForm(await this.service.get(guid), this.area);
  }

  private async create(design: FormDesign): Promise<void> {
    this.form.value.set(await this.service.post(this.toBody(design)));
  }
  /** A new form goes on as a stored one, with the ids of its fields. */
  private async onSaved(): Promise<void> {
    const fields = [this.area.url(), this.storedGuid(), 'design', 'fields'];
    if (this.isNew()) await this.router.navigate(fields, { replaceUrl: true });
  }
  private async change(design: FormDesign, appletObjectFormGuid: string): Promise<void> {
    await this.service.put({ ...this.toBody(design), appletObjectFormGuid });
    try {
      const form = await this.read(appletObjectFormGuid);
      const ids = storedIds(design.fieldGroups, readFieldGroups('appletObjectForm', form.fieldGroups));
      for (const part of [this.open.group, this.open.field]) part.update((id) => (id && ids.get(id)) ?? id);
      this.form.value.set(form);
    } catch {
      this.round.update((round) => round + 1);
      this.form.value.set(undefined);
      this.form.reload();
    }
  }
  private toBody({ fieldGroups, ...design }: FormDesign) {
    const { appletObjectFormId = 0, systemTags } = this.form.value() ?? {};
    return {
      appletId: this.area.applet().appletId,
      appletObjectFormId,
      ...design,
      fieldGroups: writeFieldGroups('appletObjectForm', appletObjectFormId, fieldGroups),
      systemTags: this.area.scope() ?? systemTags ?? null,
    };
  }
}
