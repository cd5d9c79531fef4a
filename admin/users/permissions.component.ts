import { Component, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { AccessGrantsComponent } from './access-grants.component';
import { PermissionsSettingsComponent } from './permissions-settings.component';
import { memberGroups, members } from './right-holders';
import { RightsHoldersComponent } from './rights-holders.component';

/** Who may enter the applet, and who may build it. */
@Component({
  selector: 'permissions',
  imports: [AccessGrantsComponent, PermissionsSettingsComponent, RightsHoldersComponent, TabFrameComponent],
  template: `
    <tab-frame [tabs]="tabs" [url]="area.url()" [active]="property()">
      @switch (property()) {
        @case ('general') {
          <permissions-settings />
        }
        @case ('administration-members') {
          <rights-holders [kind]="members" />
        }
        @case ('administration-member-groups') {
          <rights-holders [kind]="memberGroups" />
        }
        @case ('users') {
          <access-grants side="applet" shows="user" [record]="area.applet()" />
        }
        @case ('user-groups') {
          <access-grants side="applet" shows="userGroup" [record]="area.applet()" />
        }
      }
    </tab-frame>
  `,
})
export class PermissionsComponent {
  protected readonly area = inject(AppletArea);
  /** From the address. */
  readonly property = input.required<string>();

  protected readonly members = members;
  protected readonly memberGroups = memberGroups;
  protected readonly tabs = [
    { path: 'general', name: 'permissions.component.ts.General', icon: 'fa-lock' },
    {
      name: 'permissions.component.ts.Administration',
      icon: 'fa-briefcase',
      tabs: [
        {
          path: 'administration-members',
          name: 'permissions.component.ts.Members',
          title: 'permissions.component.ts.Administration / Members',
          icon: 'fa-user',
        },
        {
          path: 'administration-member-groups',
          name: 'permissions.component.ts.Member groups',
          title: 'permissions.component.ts.Administration / Member groups',
          icon: 'fa-users',
        },
      ],
    },
    { path: 'users', name: 'permissions.component.ts.Users', icon: 'fa-user-o' },
    { path: 'user-groups', name: 'permissions.component.ts.User groups', icon: 'fa-users' },
  ];
}
