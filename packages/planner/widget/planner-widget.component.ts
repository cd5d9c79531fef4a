import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { wholeList } from '@velko/core/lists/whole-list';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import type { PlannerResource } from '@velko/records/planner';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { UserResourceDetailComponent } from './user-resource-detail.component';
import { UserResourcesListComponent } from './user-resources-list.component';

/** Lets people plan and sign the activities of the resources that they work on. */
@Component({
  selector: 'planner-widget',
  imports: [SafePipe, UserResourceDetailComponent, UserResourcesListComponent, WidgetMenuComponent],
  template: `
    <div [attr.style]="style() | safe: 'style'">
      <!-- Hidden the list stays as it was left -->
      <div [hidden]="!!resource()">
        <widget-menu [crumbs]="[name()]" [canGoBack]="false" />
        <user-resources-list
          [resources]="resources"
          [hint]="hint()"
          [isSignedOut]="!isLoggedIn() && !isEditMode()"
          (onResourceSelected)="chosen.set($event)"
        />
      </div>
      @if (resource(); as resource) {
        <user-resource-detail
          [applet]="applet()!"
          [resource]="resource"
          [name]="name()"
          [enableBack]="!only()"
          (onBack)="chosen.set(undefined)"
        />
      }
    </div>
  `,
})
export class PlannerWidgetComponent {
  protected readonly isLoggedIn = inject(AuthService).isLoggedIn;
  private readonly service = inject(PlannerResourceService);

  readonly applet = input<Applet>();
  readonly header = input<string | null>();
  readonly style = input<string | null>();
  readonly isEditMode = input(false);

  protected readonly name = computed(() => this.header() || 'planner-widget.component.html.Planner');
  /** Nobody has resources without being somebody, and the canvas shows no one's day. */
  protected readonly resources = wholeList(
    () => (this.isLoggedIn() && !this.isEditMode() ? this.applet()?.appletGuid : undefined),
    (guid) => this.service.getUserResources(guid, 'ResourceType'),
    { by: 'name' },
  );
  protected readonly hint = computed(() => {
    if (this.isEditMode()) return 'planner-widget.component.html.Here people see what is planned for them';
    return this.isLoggedIn() ? undefined : 'planner-widget.component.html.Sign in to see what is planned for you';
  });
  /** Whoever works on one alone needs no list. */
  protected readonly only = computed(() => {
    const all = this.resources.value();
    return all.length === 1 ? all[0] : undefined;
  });
  protected readonly chosen = linkedSignal<unknown, PlannerResource | undefined>({
    source: () => this.applet()?.appletGuid,
    computation: () => undefined,
  });
  protected readonly resource = computed(() => this.only() ?? this.chosen());
}
