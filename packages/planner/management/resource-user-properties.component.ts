import { Component, computed, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { PersonUserComponent } from '@velko/core/people/person-user.component';
import { personUser } from '@velko/core/people/person-user';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ResourceUser } from '@velko/records/planner';
import { ResourceUserService } from '../shared/resource-user.service';
import { PlannerResourceDetailComponent } from './resource-detail.component';

/** Somebody who works on a resource's activities, and the account with which they find it in the app. */
@Component({
  selector: 'resource-user-properties',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    PersonUserComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  templateUrl: './resource-user-properties.component.html',
})
export class ResourceUserPropertiesComponent {
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly service = inject(ResourceUserService);
  private readonly area = inject(AppletArea);
  private readonly toList = backToList();

  /** From the address; "create" for a new user. */
  readonly resourceUserGuid = input.required<string>();
  private readonly listUrl = () => `${this.detail.resource.url()}/users`;
  protected readonly resourceUser = opened(
    {
      url: this.listUrl,
      get: (guid) => this.service.getResourceUser(guid),
      holds: ({ resourceId }) => resourceId === this.detail.resource.record().resourceId,
      missingText: 'resource-user-properties.component.ts.There is no such user',
    },
    this.resourceUserGuid,
    (): Partial<ResourceUser> => ({ isActive: true }),
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.resourceUser.isNew() ? 'create' : 'edit'));

  protected readonly user = personUser({
    record: this.resourceUserGuid,
    stored: () => this.resourceUser.value()?.appletUserGuid,
  });
  protected readonly form = savedForm({
    record: this.resourceUserGuid,
    stored: () => {
      const { name, isActive } = this.resourceUser.value() ?? {};
      return { name: name ?? '', isActive: !!isActive };
    },
    rules: (user) => required(user.name),
    isReady: this.user.isChanged,
    save: async (values) => {
      const { resourceUserId = 0, resourceUserGuid } = this.resourceUser.record();
      const { resourceId } = this.detail.resource.record();
      const appletUserGuid = await this.user.store();
      const body = { resourceId, resourceUserId, ...values, appletUserGuid };
      const saved = await (resourceUserGuid
        ? this.service.putResourceUser({ ...body, resourceUserGuid })
        : this.service.postResourceUser(body));
      this.resourceUser.value.set({ ...this.resourceUser.record(), ...body, ...saved });
    },
    success: () =>
      this.resourceUser.isNew()
        ? 'resource-user-properties.component.ts.The user has been created'
        : 'resource-user-properties.component.ts.The user has been saved',
    saved: () => this.resourceUser.isNew() && this.toList(this.listUrl()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.resourceUser.isNew()) return [{ name: 'resource-user-properties.component.ts.New user' }];
      const { name } = this.resourceUser.value() ?? {};
      return name === undefined ? [] : [{ name }];
    });
  }
}
