import { Component, ViewEncapsulation } from '@angular/core';
import { FormsModule } from '@angular/forms';
import {
  NgbDatepicker,
  NgbDatepickerContent,
  NgbDatepickerI18n,
  NgbDatepickerMonth,
} from '@ng-bootstrap/ng-bootstrap/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import { ControlPopupComponent } from './control-popup.component';
import { DateControlComponent } from './date-control.component';
import { DayNames } from './day-names';
import { LabelledDirective } from './labelled.directive';

/** A moment: day and time, typed or picked. Its value is a point in time in UTC. */
@Component({
  selector: 'date-time-control',
  imports: [
    ControlPopupComponent,
    FormsModule,
    LabelledDirective,
    NgbDatepicker,
    NgbDatepickerContent,
    NgbDatepickerMonth,
    TranslatePipe,
  ],
  providers: [DayNames, { provide: NgbDatepickerI18n, useExisting: DayNames }],
  templateUrl: './date-control.component.html',
  styleUrl: './date-control.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class DateTimeControlComponent extends DateControlComponent {
  protected override readonly hasTime = true;
}
