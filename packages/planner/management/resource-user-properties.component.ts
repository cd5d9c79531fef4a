import { Component, inject, input } from '@angular/core';
import { opened } from '@velko/core/panes/opened';
import { PersonRecordComponent, type PersonValues } from '@velko/core/people/person-record.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ResourceUser } from '@velko/records/planner';
import { ResourceUserService } from '../shared/resource-user.service';
import { PlannerResourceDetailComponent } from './resource-detail.component';

/** Somebody who works on a resource's activities, and the account with which they find it in the app. */
@Component({
  selector: 'resource-user-properties',
  imports: [PersonRecordComponent],
  template: `<person-record [person]="resourceUser" [texts]="texts" [listUrl]="listUrl()" [store]="store" />`,
})
export class ResourceUserPropertiesComponent {
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly service = inject(ResourceUserService);

  /** From the address; "create" for a new user. */
  readonly resourceUserGuid = input.required<string>();
  protected readonly listUrl = () => `${this.detail.resource.url()}/users`;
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
  protected readonly texts = {
    name: 'resource-user-properties.component.html.Name',
    active: 'resource-user-properties.component.html.Active',
    notice: 'resource-user-properties.component.html.You are missing permission to edit this user.',
    fetching: 'resource-users-list.component.html.Fetching users',
    created: 'resource-user-properties.component.ts.The user has been created',
    saved: 'resource-user-properties.component.ts.The user has been saved',
  };
  protected readonly store = async (values: PersonValues): Promise<Partial<ResourceUser>> => {
    const user = this.resourceUser.record();
    const { resourceUserId = 0, resourceUserGuid } = user;
    const { resourceId } = this.detail.resource.record();
    const body = { resourceId, resourceUserId, ...values };
    const saved = await (resourceUserGuid
      ? this.service.putResourceUser({ ...body, resourceUserGuid })
      : this.service.postResourceUser(body));
    return { ...user, ...body, ...saved };
  };

  constructor() {
    breadCrumbs(() => {
      if (this.resourceUser.isNew()) return [{ name: 'resource-user-properties.component.ts.New user' }];
      const { name } = this.resourceUser.value() ?? {};
      return name === undefined ? [] : [{ name }];
    });
  }
}
