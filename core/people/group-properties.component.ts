import { Component, computed, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '../forms/form-field.component';
import { RecordDatesComponent } from '../panes/record-dates.component';
import { SavePaneComponent } from '../panes/save-pane.component';
import { savedForm } from '../panes/saved-form';
import type { Group, Groups, GroupValues } from './groups';
import type { Opened } from '../panes/opened';

/** What a group is called, and whether it counts. */
@Component({
  selector: 'group-properties',
  imports: [FormField, FormFieldComponent, RecordDatesComponent, SavePaneComponent, TranslatePipe],
  template: `
    <save-pane
      notice="people.component.html.You are missing permission to edit this group."
      [saving]="form"
      [canEdit]="groups().can(guid() ? 'edit' : 'create')"
    >
      <form-field label="people.component.html.Name" [field]="form.fields.Name" />
      @if (groups().canRest) {
        <form-field label="people.component.html.Status">
          <label class="form-check form-switch">
            <input type="checkbox" role="switch" class="form-check-input" [formField]="form.fields.IsActive" />
            {{ 'people.component.html.Active' | translate }}
          </label>
        </form-field>
      }
      <record-dates [created]="group().createdDate" />
    </save-pane>
  `,
})
export class GroupPropertiesComponent<G extends Group> {
  private readonly router = inject(Router);
  readonly groups = input.required<Groups<G>>();
  readonly opened = input.required<Opened<G>>();
  protected readonly group = computed(() => this.opened().record());
  protected readonly guid = computed(() => this.groups().guidOf(this.group()) as string | undefined);

  protected readonly form = savedForm<GroupValues>({
    record: this.guid,
    refresh: () => this.opened().refresh(),
    stored: () => ({ Name: this.group().name, IsActive: this.group().isActive ?? true }),
    rules: (group) => required(group.Name),
    save: async (values) => this.opened().value.set(await this.groups().save(this.group(), values)),
    success: () => (this.guid() ? this.groups().texts.saved : this.groups().texts.created),
    saved: () => this.opened().isNew() && this.router.navigateByUrl(`${this.groups().url()}/${this.guid()}`),
  });
}
