import { Component, inject, input } from '@angular/core';
import { apply } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { confirmLoss, fieldGroupsRules, nextId, openParts, storedIds, withIds } from '@velko/core/fields/field-design';
import { FieldDesignerComponent } from '@velko/core/fields/field-designer.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import type { Classification } from '@velko/records/contact';
import type { FieldGroup } from '@velko/records/field';
import { readFieldGroups, writeFieldGroups } from '@velko/records/field-records';
import { ClassificationService, WITH_FIELDS } from '../shared/classification.service';
import { OpenRegisterComponent } from './open-register.component';

/** Designs the custom fields of a register's contacts. */
@Component({
  selector: 'classification-properties',
  imports: [FieldDesignerComponent, FormFieldComponent, LoadingStateComponent, SavePaneComponent],
  template: `
    @if (classification.value()) {
      <save-pane
        notice="contact-register-fields.component.html.You are missing permission to edit this contact."
        [isBare]="true"
        [saving]="form"
        [canEdit]="area.hasPermission('edit')"
      >
        @if (lacksName()) {
          <form-field label="classification-properties.component.html.Name" [field]="form.fields.name" />
        }
        <div class="designer alone">
          <field-designer class="panel" [groups]="form.fields.fieldGroups" [open]="parts" />
        </div>
      </save-pane>
    } @else {
      <loading-state text="classifications-list.component.html.Fetching custom fields" [of]="classification" />
    }
  `,
})
export class ClassificationPropertiesComponent {
  private readonly service = inject(ClassificationService);
  private readonly register = inject(OpenRegisterComponent).register;
  private readonly translation = inject(TranslationService);
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly classificationGuid = input.required<string>();
  protected readonly classification = opened(
    {
      url: () => `${this.register.url()}/classifications`,
      get: (guid) => this.read(guid),
      holds: ({ contactRegisterId }) => contactRegisterId === this.register.record().contactRegisterId,
      missingText: 'classification-properties.component.ts.There are no such custom fields',
    },
    this.classificationGuid,
    () => undefined,
  );
  protected readonly parts = openParts();
  private readonly firstGroupId = nextId();
  protected readonly form = savedForm<{ name: string; fieldGroups: FieldGroup[] }>({
    record: this.classificationGuid,
    refresh: this.classification.refresh,
    stored: () => ({
      name: this.classification.value()?.name ?? '',
      fieldGroups: readFieldGroups('classification', this.classification.value()?.fieldGroups),
    }),
    rules: (classification) => {
      required(classification.name);
      apply(classification.fieldGroups, fieldGroupsRules);
    },
    save: async ({ name, fieldGroups }) => {
      const { createdDate: _date, ...classification } = this.classification.value()!;
      const written = writeFieldGroups('classification', classification.classificationId, fieldGroups);
      const answer = await this.service.save({ ...classification, name, fieldGroups: written });
      const saved = { ...classification, ...answer };
      this.classification.value.set(saved);
      // The contacts' forms and filters read it there.
      this.register.value.update((register) => ({ ...register!, classifications: [saved] }));
      const ids = storedIds(fieldGroups, readFieldGroups('classification', saved.fieldGroups));
      this.parts.group.update((id) => ids.get(id ?? 0) ?? id);
      this.parts.field.update((id) => ids.get(id ?? 0) ?? id);
    },
    confirm: confirmLoss(),
    takeIds: (typed, sent, stored) => ({
      ...typed,
      fieldGroups: withIds(typed.fieldGroups, storedIds(sent.fieldGroups, stored.fieldGroups)),
    }),
    success: 'classification-properties.component.ts.The custom fields have been saved',
  });

  constructor() {
    breadCrumbs(() => {
      const classification = this.classification.value();
      return classification ? [{ name: classification.name }] : [];
    });
  }

  /** Its name has no field here, unless it lacks the one without which it can't be saved. */
  protected lacksName(): boolean {
    return !this.classification.value()?.name || this.form.fields.name().dirty();
  }

  /** A new register has no group yet, and fields are added to one. */
  private async read(guid: string): Promise<Classification> {
    const [classification, text] = await Promise.all([
      this.service.get(guid, WITH_FIELDS),
      this.translation.get('field-designer.component.ts.Field group'),
    ]);
    const { classificationId, fieldGroups } = classification;
    const first = { classificationFieldGroupId: this.firstGroupId, classificationId, name: `${text} 1`, sortOrder: 1 };
    return fieldGroups?.length ? classification : { ...classification, fieldGroups: [first] };
  }
}
