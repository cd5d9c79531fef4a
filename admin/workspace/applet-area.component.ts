import { Component, computed, forwardRef, inject, input, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletService } from '@velko/core/applets/applet.service';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { PermissionRight } from '@velko/records/plugin';
import { AppletDestinations } from './applet-destinations';
import { AppletWorkspace } from './applet-workspace';

/** The place of one feature on the applet's page, as its screens see it. */
@Component({
  selector: 'applet-area',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  providers: [{ provide: AppletArea, useExisting: forwardRef(() => AppletAreaComponent) }],
})
export class AppletAreaComponent implements AppletArea {
  private readonly appletService = inject(AppletService);
  private readonly destinations = inject(AppletDestinations).all;
  private readonly workspace = inject(AppletWorkspace);

  /** From the address. */
  readonly plugin = input.required<string>();
  private readonly destination = computed(() => this.destinations().find(({ url }) => url === this.plugin()));

  readonly applet = this.workspace.applet;
  readonly url = computed(() => `/applets/${this.applet().appletGuid}/${this.plugin()}`);
  readonly scope = signal(undefined);

  constructor() {
    breadCrumbs(() => [{ name: this.destination()?.name ?? '', url: this.url() }]);
  }

  hasPermission(right: PermissionRight, selector?: string): boolean {
    if (selector) return this.appletService.hasPluginPermission(this.applet(), selector, right);
    // Two plug-ins may have one selector: its own rights are those of the one at this address.
    return this.appletService.hasPermission(this.destination()?.plugin ?? this.applet(), right);
  }
}
