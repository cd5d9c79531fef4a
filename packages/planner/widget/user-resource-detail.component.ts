import { Component, computed, input, output, signal, viewChild } from '@angular/core';
import { browserBack } from '@velko/core/widgets/browser-back';
import { WidgetMenuComponent } from '@velko/core/widgets/widget-menu.component';
import type { Applet } from '@velko/records/applet';
import type { Activity, PlannerResource } from '@velko/records/planner';
import type { ActivityRights } from '../shared/activity-steps';
import { SharedActivitiesListComponent } from '../shared/shared-activities-list.component';
import { SharedActivityPropertiesComponent } from '../shared/shared-activity-properties.component';

/** What those who work on a resource may do with its activities. */
const RIGHTS: ActivityRights = { create: true, edit: true, delete: false, changeStatus: false };

/** One resource's activities, and in their place the one that is open. */
@Component({
  selector: 'user-resource-detail',
  imports: [SharedActivitiesListComponent, SharedActivityPropertiesComponent, WidgetMenuComponent],
  template: `
    <widget-menu
      [crumbs]="crumbs()"
      [canGoBack]="enableBack() || !!activity()"
      [disabled]="isSaving()"
      (back)="onGoBack()"
    />
    <!-- Hidden the list keeps its period, filters and view -->
    <shared-activities-list
      [hidden]="!!activity()"
      [applet]="applet()"
      [resource]="resource()"
      [rights]="rights"
      (onCreateActivity)="activity.set($event)"
      (onEditActivity)="activity.set($event)"
    />
    @if (activity(); as activity) {
      <shared-activity-properties
        [applet]="applet()"
        [resource]="resource()"
        [activity]="activity"
        [rights]="rights"
        (onSaved)="onActivitySaved($event)"
        (onSigned)="list().reload()"
      />
    }
  `,
})
export class UserResourceDetailComponent {
  readonly applet = input.required<Applet>();
  readonly resource = input.required<PlannerResource>();
  /** What the planner is called: a text or a translation key. */
  readonly name = input.required<string>();
  /** There is a list to go back to. */
  readonly enableBack = input(false);
  readonly onBack = output<void>();

  protected readonly rights = RIGHTS;
  /** The one that is open; a new one has no guid yet. */
  protected readonly activity = signal<Partial<Activity> | undefined>(undefined);
  protected readonly list = viewChild.required(SharedActivitiesListComponent);
  private readonly form = viewChild(SharedActivityPropertiesComponent);
  protected readonly isSaving = computed(() => !!this.form()?.isSaving());
  protected readonly crumbs = computed(() => {
    const activity = this.activity();
    // Meant to be Swedish in every language, like the calendars' titles.
    const opened = activity && (activity.activityId ? 'Redigera aktivitet' : 'Ny aktivitet');
    return [this.name(), this.resource().name, ...(opened ? [opened] : [])];
  });

  constructor() {
    browserBack(
      () => Number(this.enableBack()) + Number(!!this.activity()),
      () => this.onGoBack(),
    );
  }

  protected onActivitySaved(activity: Activity): void {
    this.activity.set(undefined);
    this.list().show(activity);
    this.list().reload();
  }
  protected onGoBack(): void {
    if (this.isSaving()) return;
    if (this.activity()) this.activity.set(undefined);
    else this.onBack.emit();
  }
}
