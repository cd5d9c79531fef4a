import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { FormsModule } from '@angular/forms';
import { type FormValueControl, type ParseResult, transformedValue } from '@angular/forms/signals';
import {
  NgbDatepicker,
  NgbDatepickerContent,
  NgbDatepickerI18n,
  NgbDatepickerMonth,
  type NgbDateStruct,
} from '@ng-bootstrap/ng-bootstrap/datepicker';
import { TranslatePipe } from '@ngx-translate/core';
import { ControlPopupComponent } from './control-popup.component';
import { DayNames } from './day-names';
import { LabelledDirective } from './labelled.directive';
import { readMoment, writeDay, writeMoment } from './moment';

/** What the template of both date fields is made of. */
export const dateParts = [
  ControlPopupComponent,
  FormsModule,
  LabelledDirective,
  NgbDatepicker,
  NgbDatepickerContent,
  NgbDatepickerMonth,
  TranslatePipe,
];

/**
 * A day, typed or picked. Its value is a point in time in UTC, as records keep it: the midnight with which the day
 * begins here, or its noon. A value that nobody changes stays as it came.
 */
@Component({
  selector: 'date-control',
  imports: dateParts,
  providers: [DayNames, { provide: NgbDatepickerI18n, useExisting: DayNames }],
  templateUrl: './date-control.component.html',
  styleUrl: './date-control.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class DateControlComponent implements FormValueControl<string | null> {
  private readonly injector = inject(Injector);

  readonly value = model<string | null>(null);
  readonly disabled = input(false);
  /**
   * In which language the calendar names days and months; that of the texts without one. Where it says "sv", it is meant
   * to be Swedish in every language.
   */
  readonly language = input<string>();
  /** The day is told as its noon, so that people some hours away read the same one. */
  readonly isNoon = input(false);
  /** What an empty one says, in place of how a date is written. */
  readonly emptyText = input<string>();
  protected readonly hasTime: boolean = false;

  protected readonly text = transformedValue<string | null, string>(this.value, {
    format: (value) => this.write(value),
    parse: (text) => this.read(text),
  });
  protected readonly day = computed(() => {
    const [year, month, day] = this.write(this.value()).split(/\D/).map(Number);
    return day ? ({ year, month, day } as NgbDateStruct) : null;
  });
  protected readonly time = computed(() => writeMoment(this.value(), true).slice(11));
  protected readonly isOpen = signal(false);
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');
  private readonly clock = viewChild<ElementRef<HTMLInputElement>>('clock');

  constructor() {
    inject(DayNames).language = this.language;
  }

  focus(): void {
    this.field().nativeElement.focus();
  }

  /** A whole date counts at once, and so does none: a first press on "Save" would only leave the field. */
  protected onTyping(text: string): void {
    const moment = readMoment(text);
    if (!text || (moment && text === writeMoment(moment, this.hasTime))) this.text.set(text);
  }
  /** A readable text is put into its usual form. */
  protected onText(text: string): void {
    const moment = readMoment(text);
    this.text.set(moment ? writeMoment(moment, this.hasTime) : text.trim());
  }
  protected onPickDay({ year, month, day }: NgbDateStruct): void {
    const isFirst = !this.value();
    this.onText(`${year}-${month}-${day} ${this.hasTime ? this.time() : ''}`);
    if (!this.hasTime) this.isOpen.set(false);
    else if (isFirst) this.askTime();
  }
  /** A day begins at midnight, when hardly anybody comes: the time is next to be typed. */
  private askTime(): void {
    const clock = this.clock()!.nativeElement;
    clock.focus(); // phones open their keyboard only during the press
    const read = () => {
      clock.focus(); // the calendar has just taken it back to its day
      clock.select();
    };
    afterNextRender({ read }, { injector: this.injector });
  }
  protected onPickTime(time: string): void {
    const day = writeMoment(this.value() ?? new Date().toISOString(), false);
    this.onText(`${day} ${time}`);
  }

  private write(value: string | null): string {
    return this.hasTime || this.isNoon() ? writeMoment(value, this.hasTime) : writeDay(value);
  }
  private read(text: string): ParseResult<string | null> {
    if (!text) return { value: null };
    if (text === this.write(this.value())) return { value: this.value() };
    const value = readMoment(text);
    if (value) return { value: this.isNoon() ? readMoment(`${writeMoment(value, false)} 12:00`)! : value };
    const message = this.hasTime
      ? 'date-control.component.ts.Write date and time as YYYY-MM-DD HH:MM'
      : 'date-control.component.ts.Write the date as YYYY-MM-DD';
    return { error: { kind: 'date', message } };
  }
}
