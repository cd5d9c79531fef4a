import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ResourceType } from '@velko/records/planner';
import { ResourceTypeService } from '../shared/resource-type.service';

const ACTIVITY_TYPES = {
  path: 'activity-types',
  name: 'resource-type-detail.component.html.Activity types',
  icon: 'fa-calendar-o',
};
const PROPERTIES = { path: 'properties', name: 'resource-type-detail.component.html.Properties', icon: 'fa-bars' };
const RESOURCE_TYPES = 'planner-settings.component.html.Resource types';

/** One resource type, read once for its tabs, which inject this component. */
@Component({
  selector: 'resource-type-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame
      isOneStep
      [tabs]="type.isNew() ? [properties] : [activityTypes, properties]"
      [url]="type.url()"
      [active]="active()"
      [back]="back()"
    >
      @if (type.value()) {
        <router-outlet />
      } @else {
        <loading-state text="resource-types-list.component.html.Fetching resource types" [of]="type" />
      }
    </tab-frame>
  `,
})
export class ResourceTypeDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(ResourceTypeService);

  /** From the address; "create" for a new type. */
  readonly resourceTypeGuid = input.required<string>();
  protected readonly back = computed(() => ({
    url: `${this.area.url()}/settings/resource-types`,
    name: RESOURCE_TYPES,
  }));
  readonly type = opened(
    {
      url: () => this.back().url,
      get: (guid) => this.service.get(guid),
      holds: ({ appletGuid }) => appletGuid === this.area.applet().appletGuid,
      missingText: 'resource-type-detail.component.ts.There is no such resource type',
    },
    this.resourceTypeGuid,
    (): Partial<ResourceType> => ({ icon: 'fa-database' }),
  );
  protected readonly active = openSegment(this.type.url);
  protected readonly activityTypes = ACTIVITY_TYPES;
  protected readonly properties = PROPERTIES;

  constructor() {
    breadCrumbs(() => {
      const list = [
        { name: 'planner-settings.component.ts.Settings', url: `${this.area.url()}/settings` },
        this.back(),
      ];
      if (this.type.isNew()) return [...list, { name: 'resource-type-properties.component.ts.New resource type' }];
      const { name } = this.type.value() ?? {};
      if (name === undefined) return [];
      const url = this.type.url();
      return [...list, { name, url }, ...tabCrumb([ACTIVITY_TYPES], this.active(), url)];
    });
  }
}
