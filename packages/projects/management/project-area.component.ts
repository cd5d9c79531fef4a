import { Component, computed, forwardRef, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { PermissionRight } from '@velko/records/plugin';
import { ProjectDetailComponent } from './project-detail.component';

/** The place of another package's screens in a project. The rights on projects hold there. */
@Component({
  selector: 'project-area',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  providers: [{ provide: AppletArea, useExisting: forwardRef(() => ProjectAreaComponent) }],
})
export class ProjectAreaComponent implements AppletArea {
  private readonly area = inject(AppletArea, { skipSelf: true });
  private readonly detail = inject(ProjectDetailComponent);

  /** From the routes: the area's segment in the address. */
  readonly projectArea = input.required<string>();

  readonly applet = this.area.applet;
  readonly url = computed(() => `${this.detail.project.url()}/${this.projectArea()}`);
  readonly scope = this.detail.projectGuid;

  hasPermission(right: PermissionRight, selector?: string): boolean {
    return this.area.hasPermission(right, selector);
  }
}
