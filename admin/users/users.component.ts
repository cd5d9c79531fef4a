import { Component, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { GroupsListComponent } from '@velko/core/people/groups-list.component';
import { PeopleListComponent } from '@velko/core/people/people-list.component';
import { AppletUserGroups } from './applet-user-groups';
import { AppletUsers } from './applet-users';

/** Who uses the applet, and the groups of them. */
@Component({
  selector: 'users',
  imports: [GroupsListComponent, PeopleListComponent, TabFrameComponent],
  template: `
    <tab-frame [tabs]="tabs" [url]="area.url()" [active]="property()">
      @switch (property()) {
        @case ('users') {
          <people-list class="facts-below" style="--fact-columns: 15rem 6.5rem 8.25rem auto" [people]="users" />
        }
        @case ('user-groups') {
          <groups-list [groups]="groups" />
        }
      }
    </tab-frame>
  `,
  providers: [AppletUserGroups, AppletUsers],
})
export class UsersComponent {
  protected readonly area = inject(AppletArea);
  protected readonly groups = inject(AppletUserGroups);
  protected readonly users = inject(AppletUsers);
  /** From the address. */
  readonly property = input.required<string>();

  protected readonly tabs: readonly Tab[] = [
    { path: 'users', name: 'permissions.component.ts.Users', icon: 'fa-user' },
    { path: 'user-groups', name: 'permissions.component.ts.User groups', icon: 'fa-users' },
  ];
}
