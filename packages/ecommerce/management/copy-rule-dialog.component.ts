import { Component, computed, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { WEEKDAY_NAMES } from '@velko/core/forms/weekday-switches.component';
import { toggled } from '@velko/core/lists/toggled';
import { WEEKDAYS } from '@velko/records/weekday';

/** Asks to which other days something is copied; closes with their places in the week. */
@Component({
  selector: 'copy-rule-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <dialog-frame
      title="resource-slot-rules.component.ts.Copy to"
      confirmText="resource-slot-rules.component.ts.OK"
      (confirm)="modal.close(chosen())"
    >
      @for (day of days(); track day.place) {
        <label class="form-check">
          <input
            type="checkbox"
            class="form-check-input"
            [id]="'copy-' + day.place"
            [checked]="chosen().includes(day.place)"
            (change)="onToggle(day.place)"
          />
          {{ day.name | translate }}
        </label>
      }
    </dialog-frame>
  `,
})
export class CopyRuleDialogComponent {
  protected readonly modal = inject(NgbActiveModal);
  /** The day that it is copied from. */
  readonly source = signal(0);
  protected readonly days = computed(() =>
    WEEKDAYS.map((day, place) => ({ name: WEEKDAY_NAMES[day], place })).filter(({ place }) => place !== this.source()),
  );
  protected readonly chosen = signal<readonly number[]>([]);

  protected onToggle(place: number): void {
    this.chosen.update((days) => toggled(days, place));
  }
}
