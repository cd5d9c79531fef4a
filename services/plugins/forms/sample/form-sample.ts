import { type FieldSettings, FieldType } from '../../../../records/field.ts';
import { ReportFieldType } from '../../../../records/form-report.ts';
import type { Json } from '../../../engine/store.ts';
import { type AppletSample, daysAgo, type Words } from '../../../sample/applet-sample.ts';
import { type Edition, editionOf } from '../../../sample/edition.ts';

/** A question. Choices name their options, and answers those by their places. */
export interface Question {
  readonly type: keyof typeof FieldType;
  readonly name: Words;
  readonly help?: Words;
  readonly options?: readonly Words[];
  readonly settings?: Partial<FieldSettings>;
}
/** A text, the places of options, or a moment: days from now, at an hour. */
type Answer = Words | number | readonly number[] | { readonly days: number; readonly hour?: number } | null;

export interface FormSample {
  readonly applet: AppletSample;
  /** Its place among the applet's forms. */
  readonly place: number;
  readonly name: Words;
  readonly description: Words;
  readonly thanks: readonly [header: Words, text: Words];
  readonly groups: readonly { readonly name: Words; readonly questions: readonly Question[] }[];
  /** How many days ago, and an answer to each question in its order. */
  readonly entries: readonly (readonly [daysOld: number, answers: readonly Answer[]])[];
  /** Ids of members, with the options that they want to hear of: by question and option. */
  readonly subscribers?: readonly {
    readonly member: number;
    readonly only?: readonly [question: number, option: number];
  }[];
  /** Its questions by their places, each with the way in which it is shown. */
  readonly report: {
    readonly name: Words;
    readonly description: Words;
    readonly fields: readonly (readonly [question: number, type: keyof typeof ReportFieldType])[];
  };
  readonly more?: Json;
}

export const questionRecord = (question: Question, place: number, say: Edition['say']): Json => ({
  name: say(question.name),
  description: say(question.help) ?? '',
  fieldType: FieldType[question.type],
  predefinedValues: (question.options ?? []).map((option) => say(option)).join(';'),
  sortOrder: place + 1,
  rssField: 0,
  isRequired: false,
  isHidden: false,
  isList: false,
  isSearchable: false,
  defaultValue: '',
  ...question.settings,
});

/** The form in one language, with its entries and subscribers, as the API stores them. */
export function formRecords(sample: FormSample, language: number): Record<string, Json[]> {
  const { appletId, guid, say } = editionOf(sample.applet, language);
  const appletObjectFormId = appletId * 10 + sample.place;
  const fieldId = (place: number) => appletObjectFormId * 100 + place + 1;
  const questions = sample.groups.flatMap((group) => group.questions);
  const optionsOf = ({ options = [] }: Question) => options.map((option) => say(option));

  const write = (question: Question, answer: Answer): string => {
    if (answer === null) return '';
    if (typeof answer === 'string') return answer;
    if (typeof answer === 'object' && 'days' in answer) return moment(answer.days, answer.hour);
    const options = optionsOf(question);
    if (!options.length) return typeof answer === 'number' ? String(answer) : say(answer as Words);
    return [answer]
      .flat()
      .map((place) => options[Number(place)])
      .join(',');
  };
  return {
    appletobjectforms: [
      {
        appletObjectFormId,
        appletObjectFormGuid: guid(`form/${sample.place}`),
        appletId,
        name: say(sample.name),
        description: say(sample.description),
        confirmationHeader: say(sample.thanks[0]),
        confirmationText: say(sample.thanks[1]),
        createdDate: daysAgo(sample.applet.daysOld - 5),
        ...sample.more,
        fieldGroups: sample.groups.map((group, index) => ({
          name: say(group.name),
          sortOrder: index + 1,
          fields: group.questions.map((question, place) => ({
            appletObjectFormFieldId: fieldId(questions.indexOf(question)),
            ...questionRecord(question, place, say),
          })),
        })),
      },
    ],
    appletobjectformcontent: sample.entries.toReversed().map(([daysOld, answers]) => ({
      appletObjectFormId,
      createdDate: daysAgo(daysOld),
      lastModifiedDate: daysAgo(daysOld),
      createdById: null,
      values: answers.map((answer, place) => ({
        appletObjectFormFieldId: fieldId(place),
        value: write(questions[place]!, answer),
      })),
    })),
    appletobjectformsubscribers: (sample.subscribers ?? []).map(({ member, only }) => ({
      appletObjectFormId,
      subscriptionMemberId: member,
      contentFilter: only
        ? JSON.stringify([
            {
              term: optionsOf(questions[only[0]]!)[only[1]],
              filterType: '=',
              field: { appletObjectFormFieldId: fieldId(only[0]), fieldType: FieldType[questions[only[0]]!.type] },
            },
          ])
        : null,
      createdDate: daysAgo(sample.applet.daysOld - 6),
    })),
    appletobjectformreports: [
      {
        appletObjectFormReportGuid: guid(`form/${sample.place}/report`),
        appletObjectFormId,
        name: say(sample.report.name),
        description: say(sample.report.description),
        startDate: midnight(-14),
        endDate: null,
        compareStartDate: midnight(-42),
        compareEndDate: midnight(-15),
        createdDate: daysAgo(sample.applet.daysOld - 7),
        fields: sample.report.fields.map(([place, type], index) => ({
          appletObjectFormFieldId: fieldId(place),
          reportFieldType: ReportFieldType[type],
          sortOrder: index + 1,
        })),
      },
    ],
  };
}

const midnight = (days: number) => moment(days, 0);
function moment(days: number, hour = 12): string {
  const date = new Date();
  date.setDate(date.getDate() + days);
  date.setHours(Math.floor(hour), (hour % 1) * 60, 0, 0);
  return date.toISOString();
}
