import { DatePipe } from '@angular/common';
import { afterNextRender, Component, computed, input, output } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NotificationTimeControlComponent } from '@velko/core/forms/notification-time-control.component';
import { NumberControlComponent } from '@velko/core/forms/number-control.component';
import { TimeControlComponent } from '@velko/core/forms/time-control.component';
import { WeekdaySwitchesComponent } from '@velko/core/forms/weekday-switches.component';
import type { PlannerResource } from '@velko/records/planner';
import { weekdayKey, WEEKDAYS } from '@velko/records/weekday';
import type { EditedRoutine } from './edited-routine';

/** One routine, as a small form that lies open in its list. */
@Component({
  selector: '[resourceRoutine]',
  imports: [
    DatePipe,
    FormField,
    FormFieldComponent,
    NotificationTimeControlComponent,
    NumberControlComponent,
    TimeControlComponent,
    TranslatePipe,
    WeekdaySwitchesComponent,
  ],
  templateUrl: './resource-routine.component.html',
  styleUrl: './resource-routine.component.css',
})
export class ResourceRoutineComponent {
  readonly routine = input.required<FieldTree<EditedRoutine>>();
  /** Says on which weekdays it is open. */
  readonly resource = input.required<Partial<PlannerResource>>();
  /** Undefined until they are read. */
  readonly signers = input.required<readonly PlannerResource[] | undefined>();
  readonly canEdit = input(false);
  readonly canDelete = input(false);
  readonly delete = output<void>();

  protected readonly days = computed(() =>
    WEEKDAYS.filter((day) => this.resource()[`allowPlan${day}`]).map((day) => ({
      day,
      field: this.routine()[weekdayKey(day)],
    })),
  );
  /** Whoever no longer signs leaves the choice empty: the browser would name the first one in their place. */
  protected readonly isSignerOffered = computed(() => {
    const id = this.routine().signingResourceId().value();
    return this.signers()?.some(({ resourceId }) => resourceId === id);
  });

  constructor() {
    // A new one lacks its weekdays, and perhaps its signer: it says so at once.
    afterNextRender(() => this.routine()().markAsTouched());
  }

  protected onSelectSigner(id: string): void {
    this.routine().signingResourceId().value.set(Number(id));
  }
}
