import { Component, computed, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { FieldFilterComponent } from '@velko/core/fields/field-filter.component';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import type { FieldGroup } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { type ContentFilterRule, readFieldGroups, readRules, writeRules } from '@velko/records/field-records';
import { type AppletObjectForm, readStoredRules } from '@velko/records/form';

export interface EntryChoice {
  /** "user" or "any". */
  readonly createdByFilter: string;
  readonly filter: readonly ContentFilterRule[] | null;
}

/** Whose entries a widget lists, and which of them. Works on a copy, with which it closes. */
@Component({
  selector: 'forms-widget-filter',
  imports: [ChoiceFieldComponent, DialogFrameComponent, FieldFilterComponent],
  template: `
    <dialog-frame
      title="forms-widget-editor.component.html.Filter"
      confirmText="forms-widget-editor.component.html.OK"
      [canConfirm]="isChanged()"
      (confirm)="modal.close(chosen())"
    >
      <choice-field
        label="forms-widget-editor.component.html.Created by"
        [choices]="people"
        [(value)]="createdByFilter"
      />
      <field-filter [groups]="groups()" [hasTests]="true" [showsOnlySearchable]="false" [(rules)]="rules" />
    </dialog-frame>
  `,
})
export class FormsWidgetFilterComponent {
  protected readonly modal = inject(NgbActiveModal);

  protected readonly people = [
    { id: 'user', text: 'forms-widget-editor.component.html.Current user' },
    { id: 'any', text: 'forms-widget-editor.component.html.Any user' },
  ];
  protected readonly groups = signal<readonly FieldGroup[]>([]);
  protected readonly createdByFilter = signal('');
  protected readonly rules = signal<readonly FilterRule[]>([]);
  protected readonly chosen = computed((): EntryChoice => ({
    createdByFilter: this.createdByFilter(),
    filter: writeRules('appletObjectForm', this.rules()),
  }));
  private readonly before = signal('');
  protected readonly isChanged = computed(() => JSON.stringify(this.chosen()) !== this.before());

  begin(form: AppletObjectForm, { createdByFilter, filter }: EntryChoice): void {
    this.groups.set(readFieldGroups('appletObjectForm', form.fieldGroups));
    this.createdByFilter.set(createdByFilter);
    this.rules.set(readRules('appletObjectForm', readStoredRules(filter)));
    this.before.set(JSON.stringify(this.chosen()));
  }
}
