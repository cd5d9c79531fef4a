import { inject, Injectable } from '@angular/core';
import { type NgbDateStruct, NgbDatepickerI18n } from '@ng-bootstrap/ng-bootstrap/datepicker';
import { TranslationService } from '../translation/translation.service';

/** The calendar's names, in the language of the texts unless a screen asks for another. */
@Injectable()
export class DayNames extends NgbDatepickerI18n {
  private readonly translation = inject(TranslationService);
  language: () => string | undefined = () => undefined;

  override getWeekdayLabel(weekday: number): string {
    return this.write(new Date(2024, 0, weekday), { weekday: 'short' }); // 1 January 2024 was a Monday
  }
  /** Written out, as it is read out: one who says what is seen is understood. */
  override getMonthShortName(month: number): string {
    return this.getMonthFullName(month);
  }
  override getMonthFullName(month: number): string {
    return this.write(new Date(2024, month - 1), { month: 'long' });
  }
  override getDayAriaLabel({ year, month, day }: NgbDateStruct): string {
    return this.write(new Date(year, month - 1, day), { dateStyle: 'full' });
  }

  private write(date: Date, options: Intl.DateTimeFormatOptions): string {
    return date.toLocaleDateString(this.language() ?? this.translation.useLang, options);
  }
}
