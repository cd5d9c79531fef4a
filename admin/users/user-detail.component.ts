import { Component, computed, inject, input } from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { recordCrumb } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { personAccess } from '@velko/core/people/person-access';
import { PersonPropertiesComponent } from '@velko/core/people/person-properties.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { AccessGrantsComponent } from './access-grants.component';
import { AppletUserGroups } from './applet-user-groups';
import { AppletUsers } from './applet-users';
import { detailTabs } from './detail-tabs';
import { GroupLinksComponent } from './group-links.component';

/** One person's access to the applet. */
@Component({
  selector: 'user-detail',
  imports: [
    AccessGrantsComponent,
    GroupLinksComponent,
    LoadingStateComponent,
    PersonPropertiesComponent,
    TabFrameComponent,
  ],
  template: `
    @if (access.value(); as user) {
      <tab-frame [tabs]="tabs()" [url]="access.url()" [active]="property()">
        @switch (property()) {
          @case ('properties') {
            <person-properties [access]="access" />
          }
          @case ('user-groups') {
            <group-links shows="userGroup" [opened]="access" [all]="groups.value()" />
          }
          @case ('permissions-applet') {
            <access-grants side="user" shows="applet" [record]="user" />
          }
          @case ('permissions-objects') {
            <access-grants side="user" shows="object" [record]="user" />
          }
        }
      </tab-frame>
    } @else {
      <loading-state text="user-detail.component.html.Fetching user" [of]="access" />
    }
  `,
  providers: [AppletUserGroups, AppletUsers],
})
export class UserDetailComponent {
  private readonly userGroups = inject(AppletUserGroups);
  private readonly users = inject(AppletUsers);
  /** From the address. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();

  protected readonly access = personAccess(this.users, this.guid);
  protected readonly groups = loaded(
    () => (this.access.isNew() ? undefined : this.userGroups.owner()),
    () => this.userGroups.getAll(),
    [],
  );
  protected readonly tabs = computed(() =>
    detailTabs(this.access.isNew(), {
      path: 'user-groups',
      name: 'user-detail.component.ts.User groups',
      icon: 'fa-users',
    }),
  );

  constructor() {
    breadCrumbs(() => [
      { name: 'user-detail.component.ts.Users', url: this.users.url() },
      ...recordCrumb(this.access, 'user-detail.component.ts.New user', ({ user }) => user?.name),
    ]);
  }
}
