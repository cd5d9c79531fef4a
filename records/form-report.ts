import { SHOP_TIME_ZONE } from './booking.ts';
import { type Field, FieldType, isChoice, isDate } from './field.ts';
import { chosenOptions, fieldOptions } from './field-options.ts';
import type { StoredField } from './field-records.ts';
import type { AppletObjectForm } from './form.ts';

export const ReportFieldType = {
  Table: 1,
  BarChart: 2,
  PieChart: 3,
  DoughnutChart: 4,
  LineChart: 5,
  HorizontalBarChart: 6,
} as const;
export type ReportFieldType = (typeof ReportFieldType)[keyof typeof ReportFieldType];

/** From the beginning of one day to the end of another, each told by the midnight with which it begins. */
export interface ReportPeriod {
  /** Empty for an open side. */
  readonly startDate?: string | null;
  readonly endDate?: string | null;
}
export interface ReportPeriods extends ReportPeriod {
  readonly compareStartDate?: string | null;
  readonly compareEndDate?: string | null;
}

/** Which fields of a form are counted, over which time. */
export interface AppletObjectFormReport extends ReportPeriods {
  readonly appletObjectFormReportId: number;
  readonly appletObjectFormReportGuid: string;
  readonly appletObjectFormId: number;
  readonly name: string;
  readonly description?: string | null;
  readonly createdDate?: string;
  readonly fields?: readonly AppletObjectFormReportField[];
  readonly form?: AppletObjectForm;
}
export interface AppletObjectFormReportField {
  readonly appletObjectFormReportFieldId: number;
  readonly appletObjectFormReportFieldGuid: string;
  readonly appletObjectFormReportId: number;
  readonly appletObjectFormFieldId: number;
  readonly reportFieldType: ReportFieldType;
  readonly sortOrder: number;
  readonly field?: StoredField<'appletObjectForm'>;
}

interface AnswerCount {
  readonly value: string;
  readonly count: number;
}
interface CountedPeriod extends ReportPeriod {
  readonly values: readonly AnswerCount[];
}
export interface FormReportData {
  readonly fields: readonly { readonly appletObjectFormFieldId: number; readonly data: readonly CountedPeriod[] }[];
}

const DAY_MS = 24 * 60 * 60 * 1000;

/** The last day counts as a whole. */
export function isWithin(date: string, { startDate, endDate }: ReportPeriod): boolean {
  const moment = Date.parse(date);
  if (startDate && moment < Date.parse(startDate)) return false;
  return !endDate || moment < Date.parse(endDate) + DAY_MS;
}

/** How often each answer was given in each period. All list the same answers in the same order. */
export function countAnswers(field: Field, periods: readonly (readonly string[])[]): AnswerCount[][] {
  const counts = periods.map((answers) => {
    const count = new Map<string, number>();
    for (const value of answers.flatMap((answer) => valuesIn(field, answer))) {
      count.set(value, (count.get(value) ?? 0) + 1);
    }
    return count;
  });
  const values = [...new Set(counts.flatMap((count) => [...count.keys()]))].toSorted(inOrderOf(field));
  return counts.map((count) => values.map((value) => ({ value, count: count.get(value) ?? 0 })));
}
/** As a form's owner reads it, not as the clock says where this program runs. */
const day = new Intl.DateTimeFormat('sv', { timeZone: SHOP_TIME_ZONE });
/** Each ticked option counts, a date without its time of day, and an empty answer not at all. */
function valuesIn(field: Field, answer: string): string[] {
  if (!answer) return [];
  if (isChoice(field)) return chosenOptions(field, answer).map(({ text }) => text);
  const isMoment = isDate(field) && !Number.isNaN(Date.parse(answer));
  return [isMoment ? day.format(new Date(answer)) : answer];
}
function inOrderOf(field: Field): (a: string, b: string) => number {
  const options = fieldOptions(field).map(({ text }) => text);
  const place = (value: string) => {
    if (isChoice(field)) return options.includes(value) ? options.indexOf(value) : options.length;
    return field.fieldType === FieldType.Numeric ? Number(value) : 0;
  };
  return (a, b) => place(a) - place(b) || a.localeCompare(b, 'sv');
}

/** The counts of all periods, each under its own answer. */
interface ReportFigures {
  readonly labels: readonly string[];
  readonly series: readonly (ReportPeriod & { readonly data: readonly number[] })[];
}
export function figuresOf(periods: readonly CountedPeriod[]): ReportFigures {
  const labels = [...new Set(periods.flatMap(({ values }) => values.map(({ value }) => value)))];
  const series = periods.map(({ startDate, endDate, values }) => {
    const counts = new Map(values.map(({ value, count }) => [value, count]));
    return { startDate, endDate, data: labels.map((label) => counts.get(label) ?? 0) };
  });
  return { labels, series };
}
