import { SHOP_TIME_ZONE } from '../../../records/booking.ts';
import { type Field, type FieldGroup, fieldsOf, FieldType, inOrder, isChoice, isDate } from '../../../records/field.ts';
import { chosenOptions } from '../../../records/field-options.ts';
import { fileAddress } from '../../../records/file-address.ts';
import { DocumentAnswer, type Line, pdfOf, xml } from '../../documents.ts';
import type { Records } from '../../engine/records.ts';
import { FILES, Refusal } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import type { Letter } from '../../outbox.ts';
import { groupsOf, valueOf } from './form-entries.ts';

/** As the clock shows it where the form's owner reads it, not where this program runs. */
const moment = (value: unknown, hasTime = true): string => {
  const date = new Date(String(value));
  if (Number.isNaN(date.getTime())) return String(value);
  const timeStyle = hasTime ? 'short' : undefined;
  return date.toLocaleString('sv', { dateStyle: 'short', timeStyle, timeZone: SHOP_TIME_ZONE });
};
function textOf(field: Field, content: Json, api: Records): string {
  const value = valueOf(content, field.fieldId, api);
  return value && isDate(field) ? moment(value, field.fieldType === FieldType.DateTime) : value;
}

interface EntryLine extends Line {
  /** Where the file lies that was sent. */
  readonly address?: string;
}
function lineOf(field: Field, content: Json, api: Records): EntryLine {
  const text = textOf(field, content, api);
  const address = field.fieldType === FieldType.File ? fileAddress(text, FILES) : '';
  // Whoever answers may write an address of their own there: that one is read, and not hidden behind the question.
  if (address && address !== text) return { text: field.name, address };
  return { text: `${field.name}: ${text}` };
}
function linesOf(content: Json, api: Records): EntryLine[] {
  const form = api.get('appletobjectforms', content['appletObjectFormId'])!;
  const groups = inOrder(groupsOf(form, api));
  const ofGroup = ({ name, fields }: FieldGroup): EntryLine[] => [
    { text: '' },
    ...(groups.length > 1 ? [{ text: name, isHeading: true }] : []),
    ...inOrder(fields).map((field) => lineOf(field, content, api)),
  ];
  return [
    { text: `${String(form['name'])} ${String(content['appletObjectFormContentId'])}`, isHeading: true },
    { text: moment(content['createdDate']) },
    ...groups.flatMap(ofGroup),
  ];
}
export function entryPdf(content: Json, api: Records): DocumentAnswer {
  const lines = linesOf(content, api);
  const write = (origin: string) => (line: EntryLine) =>
    line.address ? { text: `${line.text}: ${line.address.replace('{origin}', origin)}` } : line;
  return new DocumentAnswer('application/pdf', (origin) => pdfOf(lines.map(write(origin))));
}
/** In a letter the files are links below the text. */
export function entryLetter(content: Json, api: Records): Pick<Letter, 'text' | 'links'> {
  const lines = linesOf(content, api);
  const texts = lines.filter(({ address }) => !address).map(({ text }) => text);
  const links = lines.flatMap(({ text: name, address }) => (address ? [{ name, address }] : []));
  return { text: texts.join('\n'), links };
}

/** The elements of a feed's item, by the number with which a field names one. */
const ELEMENTS = [undefined, 'title', 'description', 'link', 'enclosure', 'author'];

/** The form's entries as an RSS feed: each field fills the element that its designer has chosen. */
export function feedOf(form: Json, api: Records): DocumentAnswer {
  if (!form['isRssActive']) throw new Refusal(404, 'This form has no feed');
  const fields = fieldsOf(groupsOf(form, api)).filter(({ rssField }) => ELEMENTS[Number(rssField)]);
  const list = String(form['rssPredefinedValuesFormat'] ?? '');
  const write = (field: Field, content: Json): string => {
    const value = valueOf(content, field.fieldId, api);
    if (field.fieldType === FieldType.File) return fileAddress(value, FILES);
    if (!list || !value || !isChoice(field)) return textOf(field, content, api);
    const items = chosenOptions(field, value).map(({ text }) => `<li>${xml(text)}</li>`);
    return `<${list}>${items.join('')}</${list}>`;
  };
  const item = (content: Json) => {
    const parts = fields.map((field) => {
      const name = ELEMENTS[Number(field.rssField)]!;
      const text = xml(write(field, content));
      return name === 'enclosure' ? `<enclosure url="${text}" />` : `<${name}>${text}</${name}>`;
    });
    const date = new Date(String(content['createdDate'])).toUTCString();
    // Not the entry's guid: with that one, whoever reads the feed could have the whole entry sent to them.
    const guid = `<guid isPermaLink="false">${String(content['appletObjectFormContentId'])}</guid>`;
    return `<item>${parts.join('')}${guid}<pubDate>${date}</pubDate></item>`;
  };
  const contents = api.ownedBy('appletobjectforms', form, 'appletobjectformcontent').toReversed();
  const head = `<title>${xml(form['name'])}</title><description>${xml(form['description'])}</description>`;
  const feed = `<rss version="2.0"><channel>${head}${contents.map(item).join('')}</channel></rss>`;
  return new DocumentAnswer('application/rss+xml', `<?xml version="1.0" encoding="UTF-8"?>\n${feed}`);
}
