import { Component, computed, inject, ViewEncapsulation } from '@angular/core';
import { applyEach, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { required } from '@velko/core/forms/required';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { TimeControlComponent } from '@velko/core/forms/time-control.component';
import { WEEKDAY_NAMES } from '@velko/core/forms/weekday-switches.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import type { ArticleResourceSlotRule } from '@velko/records/booking';
import { WEEKDAYS, weekdayNumber } from '@velko/records/weekday';
import { ArticleResourceSlotRuleService } from '../shared/article-resource-slot-rule.service';
import { ArticleResourceDetailComponent } from './article-resource-detail.component';
import { CopyRuleDialogComponent } from './copy-rule-dialog.component';

/** By the clock, "HH:mm": no moment that would shift when the clocks change. */
interface Rule {
  readonly startTime: string;
  readonly endTime: string;
}

/** When an article can be booked, week by week. A save replaces the whole week. */
@Component({
  selector: 'article-resource-slot-rules',
  imports: [
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    PressOnceDirective,
    SavePaneComponent,
    TimeControlComponent,
    TranslatePipe,
  ],
  templateUrl: './article-resource-slot-rules.component.html',
  styleUrl: './article-resource-slot-rules.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class ArticleResourceSlotRulesComponent {
  private readonly detail = inject(ArticleResourceDetailComponent);
  private readonly dialogs = inject(DialogService);
  private readonly service = inject(ArticleResourceSlotRuleService);
  protected readonly area = inject(AppletArea);

  protected readonly week = WEEKDAYS.map((day) => WEEKDAY_NAMES[day]);
  protected readonly rules = loaded(this.detail.articleResourceGuid, (guid) =>
    this.service.getArticleResourceSlotRules(guid),
  );

  protected readonly form = savedForm({
    record: this.detail.articleResourceGuid,
    refresh: this.rules.refresh,
    stored: () => ({ days: WEEKDAYS.map((day) => rulesOf(weekdayNumber(day), this.rules.value() ?? [])) }),
    rules: ({ days }) => {
      applyEach(days, (day) => {
        applyEach(day, (rule) => {
          required(rule.startTime);
          required(rule.endTime);
        });
      });
    },
    save: async ({ days }) => {
      const { articleResourceId = 0, articleResourceGuid = '' } = this.detail.articleResource.record();
      const rules = days.flatMap((day, place) =>
        day.map(({ startTime, endTime }) => ({
          articleResourceId,
          dayOfWeek: weekdayNumber(WEEKDAYS[place]!),
          startTime: `${startTime}:00`,
          endTime: `${endTime}:00`,
        })),
      );
      await this.service.postArticleResourceSlotRules({ articleResourceGuid }, rules);
      this.rules.value.set(rules);
      this.rules.reload();
    },
    success: 'resource-slot-rules.component.ts.The resource slot rules have been saved',
  });

  protected readonly duration = computed(() => this.detail.articleResource.record().duration ?? 0);
  /** Only whole bookings are offered: these hours would give none. */
  protected isTooShort({ startTime, endTime }: Rule): boolean {
    return !!startTime && !!endTime && (minutesOf(endTime) || DAY) - minutesOf(startTime) < this.duration();
  }

  protected addRule(day: number, rule: Rule = { startTime: '08:00', endTime: '09:00' }): void {
    this.change(day, (rules) => [...rules, { ...rule }]);
  }
  protected removeRule(day: number, index: number): void {
    this.change(day, (rules) => rules.filter((_, place) => place !== index));
  }
  protected async copyRule(day: number, rule: Rule): Promise<void> {
    const days = await this.dialogs.open<number[], CopyRuleDialogComponent>(CopyRuleDialogComponent, (dialog) =>
      dialog.source.set(day),
    );
    for (const each of days ?? []) this.addRule(each, rule);
  }
  private change(day: number, to: (rules: Rule[]) => Rule[]): void {
    this.form.fields.days().value.update((days) => days.map((rules, place) => (place === day ? to(rules) : rules)));
  }
}

const DAY = 24 * 60;
const minutesOf = (time: string): number => {
  const [hours = 0, minutes = 0] = time.split(':').map(Number);
  return hours * 60 + minutes;
};
const rulesOf = (day: number, rules: readonly ArticleResourceSlotRule[]): Rule[] =>
  rules
    .filter(({ dayOfWeek }) => dayOfWeek === day)
    .map(({ startTime, endTime }) => ({ startTime: startTime.slice(0, 5), endTime: endTime.slice(0, 5) }));
