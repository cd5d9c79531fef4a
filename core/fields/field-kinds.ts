import { FieldType } from '@velko/records/field';

export interface FieldKind {
  readonly fieldType: FieldType;
  /** A translation key. */
  readonly text: string;
  readonly icon: string;
}

/** How the types of fields are called and marked, in the order in which they are offered. */
export const fieldKinds: readonly FieldKind[] = [
  { fieldType: FieldType.Text, text: 'field-designer.component.ts.Text', icon: 'fa-font' },
  { fieldType: FieldType.MultiLineText, text: 'field-designer.component.ts.Text (multiline)', icon: 'fa-bars' },
  { fieldType: FieldType.Email, text: 'field-designer.component.ts.E-mail address', icon: 'fa-envelope-o' },
  { fieldType: FieldType.Url, text: 'field-designer.component.ts.Url', icon: 'fa-globe' },
  { fieldType: FieldType.Numeric, text: 'field-designer.component.ts.Numeric', icon: 'fa-hashtag' },
  { fieldType: FieldType.Date, text: 'field-designer.component.ts.Date', icon: 'fa-calendar' },
  { fieldType: FieldType.DateTime, text: 'field-designer.component.ts.Datetime', icon: 'fa-clock-o' },
  { fieldType: FieldType.SingleChoice, text: 'field-designer.component.ts.Single choice', icon: 'fa-list-ul' },
  { fieldType: FieldType.MultipleChoice, text: 'field-designer.component.ts.Multiple choice', icon: 'fa-list-ul' },
  { fieldType: FieldType.File, text: 'field-designer.component.ts.File', icon: 'fa-file-o' },
];
/** An unknown type is shown as the first one. */
export const kindOf = (fieldType: FieldType): FieldKind =>
  fieldKinds.find((kind) => kind.fieldType === fieldType) ?? fieldKinds[0]!;
