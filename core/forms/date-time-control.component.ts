import { Component, ViewEncapsulation } from '@angular/core';
import { NgbDatepickerI18n } from '@ng-bootstrap/ng-bootstrap/datepicker';
import { DateControlComponent, dateParts } from './date-control.component';
import { DayNames } from './day-names';

/** A moment: day and time, typed or picked. Its value is a point in time in UTC. */
@Component({
  selector: 'date-time-control',
  imports: dateParts,
  providers: [DayNames, { provide: NgbDatepickerI18n, useExisting: DayNames }],
  templateUrl: './date-control.component.html',
  styleUrl: './date-control.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class DateTimeControlComponent extends DateControlComponent {
  protected override readonly hasTime = true;
}
