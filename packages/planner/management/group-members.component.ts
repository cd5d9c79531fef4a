import { Component, computed, inject, input, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AddMenuComponent, type Candidate } from '@velko/core/lists/add-menu.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { PlannerResourceService } from '../shared/planner-resource.service';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';

/** Which resources belong to a group: their ids, saved with the group. */
@Component({
  selector: 'group-members',
  imports: [AddMenuComponent, ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      fetchingText="resources-list.component.html.Fetching resources"
      emptyText="resource-properties.component.html.No resource members found"
      [views]="['rows']"
      [hasSearch]="false"
      [reading]="resources"
      [isEmpty]="!members().length"
    >
      <add-menu
        listStart
        text="resource-properties.component.html.Add"
        emptyText="resources-list.component.html.No resources found"
        [isQuiet]="true"
        [disabled]="disabled()"
        [candidates]="candidates()"
        [add]="add"
      />
      @for (member of members(); track member.id) {
        <list-item
          deleteText="resource-properties.component.html.Remove"
          [name]="member.name"
          [logo]="member.picture"
          [icon]="member.icon"
          [canDelete]="!disabled()"
          (delete)="onDeleteResourceMember(member)"
        />
      }
    </list-frame>
  `,
})
export class GroupMembersComponent implements FormValueControl<readonly number[]> {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(PlannerResourceDetailComponent);
  private readonly service = inject(PlannerResourceService);

  readonly value = model<readonly number[]>([]);
  readonly disabled = input(false);

  protected readonly resources = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.service.getAll(guid, 'ResourceType'),
    [],
  );
  /** Everybody but the group itself. */
  private readonly others = computed(() =>
    sortBy(this.resources.value(), 'name')
      .filter(({ resourceId }) => resourceId !== this.detail.resource.record().resourceId)
      .map(({ resourceId: id, name, imageFilePath: picture, resourceType }) => ({
        id,
        name,
        picture,
        icon: resourceType?.icon,
      })),
  );
  protected readonly members = computed(() => this.others().filter(({ id }) => this.value().includes(id)));
  protected readonly candidates = computed(() => this.others().filter(({ id }) => !this.value().includes(id)));

  protected readonly add = (member: Candidate): Promise<boolean> => {
    this.value.update((ids) => [...ids, Number(member.id)]);
    return Promise.resolve(true);
  };
  protected onDeleteResourceMember(member: Candidate): void {
    this.value.update((ids) => ids.filter((id) => id !== member.id));
  }
}
