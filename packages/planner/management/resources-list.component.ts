import { DatePipe } from '@angular/common';
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { SegmentsControlComponent } from '@velko/core/forms/segments-control.component';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { type FramedList, ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { hasNone, loaded } from '@velko/core/lists/loaded';
import { wholeList } from '@velko/core/lists/whole-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { PlannerResource } from '@velko/records/planner';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { ResourceTypeService } from '../shared/resource-type.service';
import { selectedResourceTypeGuid, selectResourceType } from './selected-resource-type';

/** Whom and what an applet plans for, one type at a time. */
@Component({
  selector: 'resources-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, SegmentsControlComponent, TranslatePipe],
  templateUrl: './resources-list.component.html',
})
export class PlannerResourcesListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly resourceTypes = inject(ResourceTypeService);
  private readonly router = inject(Router);
  private readonly service = inject(PlannerResourceService);
  protected readonly area = inject(AppletArea);

  private readonly appletGuid = () => this.area.applet().appletGuid;
  private readonly types = loaded(this.appletGuid, (guid) => this.resourceTypes.getResourceTypes(guid), []);
  protected readonly hasNoTypes = computed(() => hasNone(this.types));
  private readonly stored = wholeList(this.appletGuid, (guid) => this.service.getResources(guid, 'ResourceType'), {
    by: 'name',
  });

  private readonly selectedGuid = linkedSignal(() => selectedResourceTypeGuid(this.area.applet()));
  /** The first one, until another is chosen: the one that was remembered may be deleted by now. */
  protected readonly selectedType = computed(() => {
    const types = this.types.value();
    return types.find(({ resourceTypeGuid }) => resourceTypeGuid === this.selectedGuid()) ?? types[0];
  });
  protected readonly choices = computed(() =>
    this.types.value().map(({ resourceTypeGuid: id, name: text, icon }) => ({ id, text, icon })),
  );
  private readonly isOfType = ({ resourceTypeId }: PlannerResource) =>
    resourceTypeId === this.selectedType()?.resourceTypeId;
  protected readonly shown = computed(() => this.stored.shown().filter(this.isOfType));
  protected readonly resources: FramedList = {
    ...this.stored,
    isLoading: computed(() => this.types.isLoading() || this.stored.isLoading()),
    hasFailed: computed(() => this.types.hasFailed() || this.stored.hasFailed()),
    isEmpty: computed(() => !this.stored.value().some(this.isOfType)),
    reload: () => {
      this.types.reload();
      this.stored.reload();
    },
  };

  constructor() {
    breadCrumbs(() => [{ name: 'resources-list.component.ts.Resources', url: `${this.area.url()}/resources` }]);
  }

  protected onSelectResourceType(guid: string | number | null): void {
    const type = this.types.value().find(({ resourceTypeGuid }) => resourceTypeGuid === guid);
    if (!type) return;
    this.selectedGuid.set(type.resourceTypeGuid);
    selectResourceType(this.area.applet(), type);
  }
  protected async onCreate(): Promise<void> {
    // The first type is shown, though nobody has chosen it.
    const type = this.selectedType();
    if (type) selectResourceType(this.area.applet(), type);
    await this.router.navigateByUrl(`${this.area.url()}/resources/create/properties`);
  }
  protected async onDeleteResource({ resourceGuid }: PlannerResource): Promise<void> {
    await this.deletions.delete({
      question: 'resources-list.component.html.Do you want to delete this resource?',
      success: 'resources-list.component.ts.The resource has been deleted',
      request: () => this.service.deleteResource(resourceGuid),
      list: this.stored,
    });
  }
}
