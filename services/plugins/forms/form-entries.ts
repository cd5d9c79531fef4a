import { type FieldGroup, fieldsOf } from '../../../records/field.ts';
import { filterEntries } from '../../../records/field-filter.ts';
import { readFieldGroups, readRules, type StoredField, type StoredFieldGroup } from '../../../records/field-records.ts';
import { readStoredRules } from '../../../records/form.ts';
import type { Records } from '../../engine/records.ts';
import { type Call, Refusal, type Right, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { placedWidgets } from '../../backend/placed-widgets.ts';
import { isShownInProjects, meantBy, projectOf } from '../../backend/project-scope.ts';
import { hasPlugin, hasPluginRight } from '../../backend/rights.ts';

/** A form's groups and fields, as the rules of all programs know them. */
export function groupsOf(form: Json, api: Records): FieldGroup[] {
  const groups = api.ownedBy('appletobjectforms', form, 'appletobjectformfieldgroups').map((group) => ({
    ...(group as unknown as StoredFieldGroup<'appletObjectForm'>),
    fields: api.ownedBy(
      'appletobjectformfieldgroups',
      group,
      'appletobjectformfields',
    ) as StoredField<'appletObjectForm'>[],
  }));
  return readFieldGroups('appletObjectForm', groups);
}
export const valueOf = (content: Json, fieldId: number, api: Records): string =>
  String(valuesOf(content, api).find((each) => each['appletObjectFormFieldId'] === fieldId)?.['value'] ?? '');
const valuesOf = (content: Json, api: Records): Json[] =>
  api.ownedBy('appletobjectformcontent', content, 'appletobjectformcontentvalues');

/** The entries that pass stored rules, as a subscriber or a widget keeps them. */
export function passing(contents: readonly Json[], rules: unknown, form: Json, api: Records): readonly Json[] {
  const known = readRules('appletObjectForm', readStoredRules(rules));
  if (!known.length) return contents;
  return filterEntries(contents, known, fieldsOf(groupsOf(form, api)), (content, id) => valueOf(content, id, api));
}

/** What a placed forms widget lets visitors do with the entries of its form. */
interface Showing {
  readonly allowEdit: boolean;
  /** Everybody's entries, or only those of the person who looks. */
  readonly isForAll: boolean;
  /** The ids of those that pass the widget's rules. */
  readonly passes: ReadonlySet<unknown>;
}
interface Access {
  readonly rights: Readonly<Record<Right, boolean>>;
  readonly showings: readonly Showing[];
}
/** By request: who may do what is found out once, not for each of a thousand entries. */
const known = new WeakMap<object, Map<unknown, Access>>();

function accessTo(form: Json, call: Call): Access {
  const forms = known.get(call.refusals) ?? new Map<unknown, Access>();
  known.set(call.refusals, forms);
  const id = form['appletObjectFormId'];
  const has = (right: Right) => hasFormRight(right, form, call);
  const access = forms.get(id) ?? {
    rights: { read: has('read'), create: has('create'), edit: has('edit'), delete: has('delete') },
    showings: showingsOf(form, call),
  };
  forms.set(id, access);
  return access;
}
/** The rights on forms; inside a project those on projects count as well. */
export function hasFormRight(right: Right, form: Json, call: Call): boolean {
  const applet = call.api.get('applets', form['appletId']);
  return hasPluginRight(right, applet, call, 'forms', ...(projectOf(form, call.api) ? ['projects'] : []));
}
/** Whether a widget means this form: by its name, or by showing all that stand outside of projects. */
export function isMeant(form: Json, { formName, showAllForms }: Json, api: Records): boolean {
  if (showAllForms) return !projectOf(form, api);
  const forms = api.where('appletobjectforms', 'appletId', form['appletId']);
  return formName === form['name'] && meantBy(formName, forms, api).includes(form);
}
function showingsOf(form: Json, { api }: Call): Showing[] {
  const contents = api.ownedBy('appletobjectforms', form, 'appletobjectformcontent');
  const showings = placedWidgets('forms-widget', form, api)
    .filter((settings) => settings['allowList'] && isMeant(form, settings, api))
    .map(({ allowEdit, createdByFilter, filter }) => ({
      allowEdit: allowEdit === true,
      isForAll: createdByFilter === 'any',
      passes: new Set(passing(contents, filter, form, api).map((each) => each['appletObjectFormContentId'])),
    }));
  if (!isShownInProjects(form, form, api, 'showForms')) return showings;
  const passes = new Set(contents.map((each) => each['appletObjectFormContentId']));
  return [...showings, { allowEdit: true, isForAll: false, passes }];
}
export const isOwn = (content: Json, { user }: Call): boolean => !!user && content['createdById'] === user['userId'];

/** Entries are read and changed by whom the forms are entrusted to, and as far as a widget of the applet offers it. */
export function guardEntry(right: Right, content: Json, call: Call): void {
  const form = call.api.get('appletobjectforms', content['appletObjectFormId']);
  if (!form) throw new Refusal(404);
  if (right === 'create') {
    // Nobody would see the answers, which must not seem to have arrived.
    const plugin = projectOf(form, call.api) ? 'projects' : 'forms';
    if (!hasPlugin(plugin, call.api.parentOf('appletobjectforms', form), call)) throw new Refusal(404);
    return call.api.requireRead('appletobjectforms', form, call); // whoever sees a form answers it
  }
  const { rights, showings } = accessTo(form, call);
  if (rights[right]) return;
  call.api.requireRead('appletobjectforms', form, call);
  if (!content['appletObjectFormContentId']) {
    // The list as a whole. One's own entries are for everybody, others' where a widget shows them.
    if (call.query['createdByFilter'] !== 'user' && !showings.some(({ isForAll }) => isForAll)) refuse(call);
    return;
  }
  if (right === 'read' && isOwn(content, call)) return;
  const isOffered = showings.some(
    ({ allowEdit, isForAll, passes }) =>
      (right === 'read' || (right === 'edit' && allowEdit)) &&
      (isForAll || isOwn(content, call)) &&
      passes.has(content['appletObjectFormContentId']),
  );
  if (!isOffered) refuse(call);
}
export function refuse(call: Call): never {
  signedIn(call);
  throw new Refusal(403, 'You have no right to do this');
}

/**
 * A visitor may have been shown a field that its designer has taken away meanwhile. Only an empty value is dropped: nobody
 * would read an answer, which must not seem to have arrived.
 */
export function dropStrayValues(content: Json, api: Records): Json {
  const form = api.get('appletobjectforms', content['appletObjectFormId'])!;
  const ids = new Set<unknown>(fieldsOf(groupsOf(form, api)).map(({ fieldId }) => fieldId));
  const values = (content['values'] as Json[]).filter((value) => {
    const isKnown = ids.has(value['appletObjectFormFieldId']);
    if (!isKnown && value['value']) throw new Refusal(409, 'The form no longer asks all of this');
    if (!isKnown) api.drop('appletobjectformcontentvalues', value);
    return isKnown;
  });
  return { ...content, values };
}
