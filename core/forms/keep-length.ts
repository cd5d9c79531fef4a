import { effect, untracked } from '@angular/core';
import type { FieldState } from '@angular/forms/signals';

type Moment = () => FieldState<string | null>;

/**
 * Whoever moves the start of something moves all of it: it lasts as long as before. An end that was chosen by hand stays,
 * unless it would come before the start.
 */
export function keepLength(startDate: Moment, endDate: Moment): void {
  /** As it was before the start was typed: each key gives another start. */
  let before = { start: NaN, end: NaN };
  let shownEnd = NaN;
  effect(() => {
    const [start, end] = [startDate, endDate].map((moment) => Date.parse(moment().value() ?? '')) as [number, number];
    if (isNaN(start) || isNaN(end)) return;
    untracked(() => {
      if (end !== shownEnd || !startDate().dirty()) before = { start, end };
      shownEnd = end;
      const length = before.end - before.start;
      if (start === before.start || length < 0) return;
      shownEnd = endDate().dirty() && before.end >= start ? before.end : start + length;
      if (shownEnd !== end) endDate().value.set(new Date(shownEnd).toISOString());
    });
  });
}
