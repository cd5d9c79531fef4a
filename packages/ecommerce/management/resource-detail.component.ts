import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { opened } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type EcommerceResource, ResourceType } from '@velko/records/booking';
import { EcommerceResourceService } from '../shared/ecommerce-resource.service';
import { OpenShopComponent } from './open-shop.component';

const CALENDAR = {
  path: 'resourceSlots',
  name: 'ecommerce.resource-detail.component.html.Calendar',
  icon: 'fa-calendar',
};
const PROPERTIES = {
  path: 'properties',
  name: 'ecommerce.resource-detail.component.html.Properties',
  icon: 'fa-bars',
};

/** What can be booked: its calendar, and when it is open. Read once for its tabs, which inject this component. */
@Component({
  selector: 'resource-detail',
  imports: [LoadingStateComponent, RouterOutlet, TabFrameComponent],
  template: `
    <tab-frame
      [tabs]="tabs()"
      [url]="resource.url()"
      [active]="active()"
      [back]="{ url: list(), name: 'shop-detail.component.html.Resources' }"
    >
      @if (resource.value()) {
        <router-outlet />
      } @else {
        <loading-state text="ecommerce.resources-list.component.html.Fetching resources" [of]="resource" />
      }
    </tab-frame>
  `,
})
export class EcommerceResourceDetailComponent {
  private readonly open = inject(OpenShopComponent);
  private readonly service = inject(EcommerceResourceService);

  /** From the address; "create" for a new one. */
  readonly resourceGuid = input.required<string>();
  protected readonly list = () => `${this.open.shop.url()}/resources`;
  readonly resource = opened(
    {
      url: this.list,
      get: (guid) => this.service.get(guid),
      holds: ({ shopId }) => shopId === this.open.shop.record().shopId,
      missingText: 'ecommerce.resource-detail.component.ts.There is no such resource',
    },
    this.resourceGuid,
    (): Partial<EcommerceResource> => ({
      resourceId: 0,
      shopId: this.open.shop.record().shopId,
      resourceType: ResourceType.Person,
    }),
  );
  protected readonly active = openSegment(this.resource.url);
  protected readonly tabs = computed(() => (this.resource.isNew() ? [PROPERTIES] : [CALENDAR, PROPERTIES]));

  constructor() {
    breadCrumbs(() => {
      const list = { name: 'shop-detail.component.html.Resources', url: this.list() };
      if (this.resource.isNew()) return [list, { name: 'ecommerce.resource-properties.component.ts.New resource' }];
      const url = this.resource.url();
      const name = this.resource.value()?.name;
      return name ? [list, { name, url: `${url}/properties` }, ...tabCrumb([CALENDAR], this.active(), url)] : [];
    });
  }
}
