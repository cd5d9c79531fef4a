import { Component, computed, DestroyRef, forwardRef, inject, input, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { BreadcrumbsService } from '@velko/core/routing/breadcrumbs.service';
import type { PermissionRight } from '@velko/records/plugin';
import { breadCrumbs } from '../shell/admin-globals';
import { AppletWorkspace } from './applet-workspace';

/** The place of one feature on the applet's page, as its screens see it. */
@Component({
  selector: 'applet-area',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  providers: [{ provide: AppletArea, useExisting: forwardRef(() => AppletAreaComponent) }],
})
export class AppletAreaComponent implements AppletArea {
  private readonly trail = inject(BreadcrumbsService);
  private readonly workspace = inject(AppletWorkspace);

  /** From the address. */
  readonly plugin = input.required<string>();
  private readonly place = computed(() => this.workspace.places().find(({ url }) => url === this.plugin()));

  readonly applet = this.workspace.applet;
  readonly url = computed(() => `/applets/${this.applet().appletGuid}/${this.plugin()}`);
  readonly scope = signal(undefined);
  readonly breadCrumbLevel = 0;

  constructor() {
    breadCrumbs(() => [
      { name: this.place()?.name ?? '', url: this.url() },
      ...this.trail.getBreadCrumbs(this.breadCrumbLevel + 1),
    ]);
    inject(DestroyRef).onDestroy(() => this.trail.clearBreadCrumb(-1));
  }

  hasPermission(right: PermissionRight): boolean {
    const selector = this.place()?.selector;
    return selector ? this.workspace.hasPluginPermission(selector, right) : this.workspace.hasPermission(right);
  }
}
