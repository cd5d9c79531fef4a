import { localStore } from '@velko/core/storage/browser-store';
import type { FieldValue } from '@velko/records/field';
import { readValues } from '@velko/records/field-records';
import type { AppletObjectForm, AppletObjectFormContent } from '@velko/records/form';
import { inCamelCase, inPascalCase } from '@velko/records/key-case';

/** An entry that this device keeps until it is sent: one for each form, in the words of the API. */
const keyOf = ({ appletObjectFormGuid }: AppletObjectForm) => `form_${appletObjectFormGuid}`;

export function readDraft(form: AppletObjectForm): FieldValue[] {
  const valuesOf = (kept: object) =>
    readValues('appletObjectForm', (inCamelCase(kept) as Partial<AppletObjectFormContent>).values);
  return localStore.read(keyOf(form), valuesOf) ?? [];
}
/** False when the browser keeps nothing. */
export function keepDraft(form: AppletObjectForm, body: object): boolean {
  localStore.setItem(keyOf(form), JSON.stringify(inPascalCase(body)));
  return !localStore.isRefused;
}
export const dropDraft = (form: AppletObjectForm): void => localStore.removeItem(keyOf(form));
