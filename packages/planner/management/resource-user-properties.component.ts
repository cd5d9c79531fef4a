import { Component, inject, input } from '@angular/core';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { PersonRecordComponent, type PersonValues } from '@velko/core/people/person-record.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ResourceUser } from '@velko/records/planner';
import { ResourceUserService } from '../shared/resource-user.service';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';

/** Somebody who works on a resource's activities, and the account with which they find it in the app. */
@Component({
  selector: 'resource-user-properties',
  imports: [PersonRecordComponent],
  template: `<person-record [person]="resourceUser" [texts]="texts" [store]="store" />`,
})
export class ResourceUserPropertiesComponent {
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly service = inject(ResourceUserService);

  /** From the address; "create" for a new user. */
  readonly resourceUserGuid = input.required<string>();
  protected readonly resourceUser = opened(
    {
      url: () => `${this.detail.resource.url()}/users`,
      get: (guid) => this.service.get(guid),
      holds: ({ resourceId }) => resourceId === this.detail.resource.record().resourceId,
      missingText: 'resource-user-properties.component.ts.There is no such user',
    },
    this.resourceUserGuid,
    (): Partial<ResourceUser> => ({ isActive: true }),
  );
  protected readonly texts = {
    name: 'resource-user-properties.component.html.Name',
    active: 'resource-user-properties.component.html.Active',
    notice: 'resource-user-properties.component.html.You are missing permission to edit this user.',
    fetching: 'resource-users-list.component.html.Fetching users',
    created: 'resource-user-properties.component.ts.The user has been created',
    saved: 'resource-user-properties.component.ts.The user has been saved',
  };
  protected readonly store = (values: PersonValues): Promise<Partial<ResourceUser>> => {
    const { resourceUserId = 0, resourceUserGuid } = this.resourceUser.record();
    const { resourceId } = this.detail.resource.record();
    return this.service.save({ resourceId, resourceUserId, resourceUserGuid, ...values });
  };

  constructor() {
    breadCrumbs(() =>
      recordCrumb(this.resourceUser, 'resource-user-properties.component.ts.New user', ({ name }) => name),
    );
  }
}
