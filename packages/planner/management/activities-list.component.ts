import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openSegment } from '@velko/core/panes/open-segment';
import { OutletPanelComponent } from '@velko/core/panes/outlet-panel.component';
import type { Activity, PlannerResource } from '@velko/records/planner';
import type { ActivityRights } from '../shared/activity-steps';
import { SharedActivitiesListComponent } from '../shared/shared-activities-list.component';
import { PlannerResourceDetailComponent } from './planner-resource-detail.component';

/** A resource's activities, and over them the one that is open. */
@Component({
  selector: 'activities-list',
  imports: [OutletPanelComponent, SharedActivitiesListComponent],
  template: `
    <shared-activities-list
      [applet]="area.applet()"
      [resource]="resource()"
      [rights]="rights()"
      (onCreateActivity)="onCreateActivity($event)"
      (onEditActivity)="panel().open($event.activityGuid)"
    />
    <outlet-panel
      outlet="activity"
      [title]="
        isNewActivity() ? 'activities-list.component.html.New activity' : 'activities-list.component.html.Edit activity'
      "
      (closed)="onClosed()"
    />
  `,
})
export class ActivitiesListComponent {
  private readonly detail = inject(PlannerResourceDetailComponent);
  protected readonly area = inject(AppletArea);
  protected readonly list = viewChild.required(SharedActivitiesListComponent);
  readonly panel = viewChild.required(OutletPanelComponent);

  readonly resource = computed(() => this.detail.resource.record() as PlannerResource);
  readonly rights = computed((): ActivityRights => {
    const canEdit = this.area.hasPermission('edit');
    return {
      create: this.area.hasPermission('create'),
      edit: canEdit,
      delete: this.area.hasPermission('delete'),
      changeStatus: canEdit,
    };
  });
  private readonly open = openSegment(() => `${this.detail.resource.url()}/activities`);
  protected readonly isNewActivity = computed(() => this.open().includes('create'));
  /** Where somebody has pressed the calendar a new activity begins. */
  readonly begun = signal<Partial<Activity>>({});

  protected onCreateActivity(activity: Partial<Activity>): void {
    this.begun.set(activity);
    void this.panel().open('create');
  }
  onSaved(activity: Activity): void {
    this.list().show(activity);
    void this.panel().close();
  }
  protected onClosed(): void {
    this.begun.set({});
    this.list().reload();
  }
}
