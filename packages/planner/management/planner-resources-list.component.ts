import { DatePipe } from '@angular/common';
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { SegmentsControlComponent } from '@velko/core/forms/segments-control.component';
import { type FramedList, ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { readTogether } from '@velko/core/lists/read-together';
import { recordList } from '@velko/core/lists/record-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { PlannerResource } from '@velko/records/planner';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { ResourceTypeService } from '../shared/resource-type.service';
import { selectedResourceType, selectResourceType } from './selected-resource-type';

/** Whom and what an applet plans for, one type at a time. */
@Component({
  selector: 'resources-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, SegmentsControlComponent, TranslatePipe],
  templateUrl: './planner-resources-list.component.html',
})
export class PlannerResourcesListComponent {
  private readonly resourceTypes = inject(ResourceTypeService);
  protected readonly area = inject(AppletArea);

  protected readonly url = () => `${this.area.url()}/resources`;
  private readonly appletGuid = () => this.area.applet().appletGuid;
  private readonly types = loaded(this.appletGuid, (guid) => this.resourceTypes.getAll(guid), []);
  protected readonly hasNoTypes = computed(() => hasNone(this.types));
  protected readonly selectedType = linkedSignal(() => selectedResourceType(this.area.applet(), this.types.value()));
  protected readonly choices = computed(() =>
    this.types.value().map(({ resourceTypeGuid: id, name: text, icon }) => ({ id, text, icon })),
  );

  private readonly stored = recordList(this.appletGuid, inject(PlannerResourceService), {
    by: 'name',
    includes: 'ResourceType',
    url: this.url,
    firstTab: 'properties',
    question: 'resources-list.component.html.Do you want to delete this resource?',
    deleted: 'resources-list.component.ts.The resource has been deleted',
    can: (right) => this.area.hasPermission(right) && !(right === 'create' && this.hasNoTypes()),
  });
  private readonly isOfType = ({ resourceTypeId }: PlannerResource) =>
    resourceTypeId === this.selectedType()?.resourceTypeId;
  protected readonly shown = computed(() => this.stored.shown().filter(this.isOfType));
  protected readonly resources: FramedList = {
    ...this.stored,
    ...readTogether(this.types, this.stored),
    isEmpty: computed(() => !this.stored.value().some(this.isOfType)),
    hasNoHit: computed(() => this.stored.value().some(this.isOfType) && !this.shown().length),
  };

  constructor() {
    breadCrumbs(() => [{ name: 'resources-list.component.ts.Resources', url: this.url() }]);
  }

  protected onSelectResourceType(guid: string | number | null): void {
    const type = this.types.value().find(({ resourceTypeGuid }) => resourceTypeGuid === guid);
    if (!type) return;
    selectResourceType(this.area.applet(), type);
    this.selectedType.set(type);
  }
}
