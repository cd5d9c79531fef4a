import { Component, computed, inject, input } from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { GroupPropertiesComponent } from '@velko/core/people/group-properties.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { AppletUserGroup } from '@velko/records/applet-user';
import { AccessGrantsComponent } from './access-grants.component';
import { AppletUserGroups } from './applet-user-groups';
import { AppletUsers } from './applet-users';
import { detailTabs } from './detail-tabs';
import { GroupLinksComponent } from './group-links.component';

/** One group of the applet's users. */
@Component({
  selector: 'user-group-detail',
  imports: [
    AccessGrantsComponent,
    GroupLinksComponent,
    GroupPropertiesComponent,
    LoadingStateComponent,
    TabFrameComponent,
  ],
  template: `
    @if (group.value(); as record) {
      <tab-frame [tabs]="tabs()" [url]="group.url()" [active]="property()">
        @switch (property()) {
          @case ('properties') {
            <group-properties [groups]="groups" [opened]="group" />
          }
          @case ('users') {
            <group-links shows="user" [opened]="group" [all]="users.value()" />
          }
          @case ('permissions-applet') {
            <access-grants side="userGroup" shows="applet" [record]="record" />
          }
          @case ('permissions-objects') {
            <access-grants side="userGroup" shows="object" [record]="record" />
          }
        }
      </tab-frame>
    } @else {
      <loading-state text="user-group-detail.component.html.Fetching user group" [of]="group" />
    }
  `,
  providers: [AppletUserGroups, AppletUsers],
})
export class UserGroupDetailComponent {
  private readonly appletUsers = inject(AppletUsers);
  protected readonly groups = inject(AppletUserGroups);
  /** From the address. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();

  protected readonly group = opened(
    this.groups,
    this.guid,
    async () => ({ name: '', isActive: true }) as AppletUserGroup,
  );
  protected readonly users = loaded(
    () => (this.group.isNew() ? undefined : this.appletUsers.owner()),
    () => this.appletUsers.getAll(),
    [],
  );
  protected readonly tabs = computed(() =>
    detailTabs(this.group.isNew(), { path: 'users', name: 'user-group-detail.component.ts.Users', icon: 'fa-user-o' }),
  );

  constructor() {
    breadCrumbs(() => [
      { name: 'user-group-detail.component.ts.User groups', url: this.groups.url() },
      ...recordCrumb(this.group, 'user-group-detail.component.ts.New user group', ({ name }) => name),
    ]);
  }
}
