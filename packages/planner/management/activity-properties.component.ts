import { Component, computed, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import type { Activity } from '@velko/records/planner';
import { SharedActivityPropertiesComponent } from '../shared/shared-activity-properties.component';
import { ActivitiesListComponent } from './activities-list.component';

/** The activity that an address names, on the panel over its list. */
@Component({
  selector: 'activity-properties',
  imports: [SharedActivityPropertiesComponent],
  template: `
    <shared-activity-properties
      [applet]="area.applet()"
      [resource]="list.resource()"
      [activity]="activity()"
      [rights]="list.rights()"
      (onSaved)="list.onSaved($event)"
      (onDeleted)="list.panel().close()"
    />
  `,
})
export class ActivityPropertiesComponent {
  protected readonly area = inject(AppletArea);
  protected readonly list = inject(ActivitiesListComponent);

  /** From the address; "create" for a new activity. */
  readonly activityGuid = input.required<string>();
  protected readonly activity = computed((): Partial<Activity> => {
    const activityGuid = this.activityGuid();
    if (activityGuid !== 'create') return { activityGuid };
    const { resourceId } = this.list.resource();
    return { resourceId, ...this.list.begun() };
  });
}
