import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { PlannerResource } from '@velko/records/planner';
import { PlannerResourceService } from '../shared/planner-resource.service';

const ACTIVITIES = { path: 'activities', name: 'resource-detail.component.html.Activities', icon: 'fa-calendar' };
const ROUTINES = { path: 'routines', name: 'resource-detail.component.html.Routines', icon: 'fa-history' };
const USERS = { path: 'users', name: 'resource-detail.component.html.Users', icon: 'fa-user-circle-o' };
const PROPERTIES = { path: 'properties', name: 'resource-detail.component.html.Properties', icon: 'fa-bars' };

/** One resource, read once for its tabs, which inject this component. */
@Component({
  selector: 'resource-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame isOneStep [tabs]="tabs()" [url]="resource.url()" [active]="active()">
      @if (resource.value()) {
        <router-outlet />
      } @else {
        <loading-state text="resources-list.component.html.Fetching resources" [of]="resource" />
      }
    </tab-frame>
  `,
})
export class PlannerResourceDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(PlannerResourceService);

  /** From the address; "create" for a new resource. */
  readonly resourceGuid = input.required<string>();
  readonly resource = opened(
    {
      url: () => `${this.area.url()}/resources`,
      get: (guid) => this.read(guid),
      holds: ({ appletGuid }) => appletGuid === this.area.applet().appletGuid,
      missingText: 'resource-detail.component.ts.There is no such resource',
    },
    this.resourceGuid,
    (): Partial<PlannerResource> => ({
      appletGuid: this.area.applet().appletGuid,
      isActive: true,
      allowPlanMonday: true,
      allowPlanTuesday: true,
      allowPlanWednesday: true,
      allowPlanThursday: true,
      allowPlanFriday: true,
      allowPlanSaturday: false,
      allowPlanSunday: false,
      planStartHour: 0,
      planEndHour: 23,
    }),
  );
  protected readonly active = openSegment(this.resource.url);
  protected readonly tabs = computed(() => {
    if (this.resource.isNew()) return [PROPERTIES];
    const hasRoutines = this.resource.value()?.resourceType?.enableRoutines;
    return [ACTIVITIES, ...(hasRoutines ? [ROUTINES] : []), USERS, PROPERTIES];
  });

  constructor() {
    breadCrumbs(() => {
      const list = { name: 'resources-list.component.ts.Resources', url: `${this.area.url()}/resources` };
      if (this.resource.isNew()) return [list, { name: 'resource-properties.component.ts.New resource' }];
      const { name } = this.resource.value() ?? {};
      if (name === undefined) return [];
      const url = this.resource.url();
      return [list, { name, url }, ...tabCrumb([ACTIVITIES, ROUTINES, USERS], this.active(), url)];
    });
  }

  /** With its type and, for a group, its members. */
  read(guid: string): Promise<Partial<PlannerResource>> {
    return this.service.get(guid, 'ResourceType,ResourceMembers.ResourceMemberResource.ResourceType');
  }
}
