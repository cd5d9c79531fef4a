import { Component, computed, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '../forms/form-field.component';
import { required } from '../forms/required';
import type { Opened } from '../panes/opened';
import { RecordDatesComponent } from '../panes/record-dates.component';
import { recordForm } from '../panes/record-form';
import { SavePaneComponent } from '../panes/save-pane.component';
import type { Group, Groups, GroupValues } from './groups';

/** What a group is called, and whether it counts. */
@Component({
  selector: 'group-properties',
  imports: [FormField, FormFieldComponent, RecordDatesComponent, SavePaneComponent, TranslatePipe],
  template: `
    <save-pane notice="people.component.html.You are missing permission to edit this group." [saving]="form">
      <form-field label="people.component.html.Name" [field]="form.fields.name" />
      @if (groups().canRest) {
        <form-field label="people.component.html.Status">
          <label class="form-check form-switch">
            <input type="checkbox" role="switch" class="form-check-input" [formField]="form.fields.isActive" />
            {{ 'people.component.html.Active' | translate }}
          </label>
        </form-field>
      }
      <record-dates [created]="group().createdDate" />
    </save-pane>
  `,
})
export class GroupPropertiesComponent<G extends Group> {
  readonly groups = input.required<Groups<G>>();
  readonly opened = input.required<Opened<G>>();
  protected readonly group = computed(() => this.opened().record());

  protected readonly form = recordForm<G, GroupValues>(this.opened, {
    stored: () => ({ name: this.group().name, isActive: this.group().isActive ?? true }),
    rules: (group) => required(group.name),
    save: (values) => this.groups().save(this.group(), values),
    created: () => this.groups().texts.created,
    saved: () => this.groups().texts.saved,
    opensAt: (group) => this.groups().guidOf(group),
    can: (right) => this.groups().can(right),
  });
}
