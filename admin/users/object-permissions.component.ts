import { Component, inject, input } from '@angular/core';
import { ObjectWorkspace } from '../workspace/object-workspace';
import { AccessGrantsComponent } from './access-grants.component';
import { PermissionsSettingsComponent } from './permissions-settings.component';

/** Who may read one object. */
@Component({
  selector: 'object-permissions',
  imports: [AccessGrantsComponent, PermissionsSettingsComponent],
  template: `
    @switch (property()) {
      @case ('general') {
        <permissions-settings />
      }
      @case ('users') {
        <access-grants side="object" shows="user" [record]="workspace.object()" />
      }
      @case ('user-groups') {
        <access-grants side="object" shows="userGroup" [record]="workspace.object()" />
      }
    }
  `,
})
export class ObjectPermissionsComponent {
  protected readonly workspace = inject(ObjectWorkspace);
  /** The open tab. */
  readonly property = input.required<string>();
}
