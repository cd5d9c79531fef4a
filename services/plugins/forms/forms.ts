import { withKnownKeys } from '../../engine/names.ts';
import type { Records } from '../../engine/records.ts';
import { FILES, many, one, parts, Refusal, type Resource, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { sendLetter } from '../../outbox.ts';
import { entryLetter, entryPdf, feedOf } from './form-documents.ts';
import { dropStrayValues, guardEntry, hasFormRight, isOwn, passing, refuse } from './form-entries.ts';
import { archiveFiles, tellSubscribers } from './form-notices.ts';
import { reports } from './form-reports.ts';
import { freeName } from '../../backend/free-name.ts';
import { inScope, isNamedOnPage, meantBy, requireRecordRight } from '../../backend/project-scope.ts';

const ofForms: Resource['guard'] = (right, form, call) => {
  const { api } = call;
  const applet = api.get('applets', form['appletId']);
  const all = () => api.where('appletobjectforms', 'appletId', form['appletId']);
  const isOnPage = () => isNamedOnPage(form, all(), applet, api, 'formName', 'forms-widget', 'forms-report-widget');
  requireRecordRight(right, form, applet, call, ['forms'], isOnPage);
};
/** A form of the same applet that begins as this one is, without its entries. */
export function copyForm(form: Json, changes: Json, api: Records): Json {
  const copy = api.copy('appletobjectforms', form, changes);
  const { appletObjectFormId } = copy;
  for (const group of api.ownedBy('appletobjectforms', form, 'appletobjectformfieldgroups')) {
    const { appletObjectFormFieldGroupId } = api.copy('appletobjectformfieldgroups', group, { appletObjectFormId });
    for (const field of api.ownedBy('appletobjectformfieldgroups', group, 'appletobjectformfields')) {
      api.copy('appletobjectformfields', field, { appletObjectFormFieldGroupId });
    }
  }
  return copy;
}

export const forms: Record<string, Resource> = {
  ...reports,
  appletobjectforms: {
    record: 'AppletObjectForm',
    parent: 'applets',
    isPublic: true,
    relations: { fieldGroups: parts('appletobjectformfieldgroups') },
    guard: ofForms,
    select(all, call) {
      const { name, systemTags } = call.query;
      if (name !== undefined && !systemTags) return meantBy(name, all, call.api);
      const forms = inScope('appletobjectforms', all, call);
      return name === undefined ? forms : forms.filter((form) => form['name'] === name);
    },
    // A form stays in its applet, whatever the body says.
    prepare: (form, _call, before) => (before ? { ...form, appletId: before['appletId'] } : form),
    derive: (form) => ({
      ...form,
      filesBaseUrl: FILES,
      rssUrl: form['isRssActive']
        ? `{origin}/api/appletobjectforms/feed/${String(form['appletObjectFormGuid'])}`
        : null,
    }),
    actions: {
      'GET copy': (call) => {
        const { api } = call;
        const form = api.find('appletobjectforms', call.args[0] ?? '', call);
        ofForms('create', form, call, 'appletobjectforms');
        const others = api.where('appletobjectforms', 'appletId', form['appletId']);
        const copy = copyForm(form, { name: freeName(form, others) }, api);
        return api.expand('appletobjectforms', copy, call);
      },
      'GET feed': (call) => feedOf(call.api.find('appletobjectforms', call.args[0] ?? '', call), call.api),
    },
  },
  appletobjectformfieldgroups: {
    record: 'AppletObjectFormFieldGroup',
    parent: 'appletobjectforms',
    order: 'sortOrder',
    relations: { fields: parts('appletobjectformfields') },
  },
  appletobjectformfields: {
    record: 'AppletObjectFormField',
    parent: 'appletobjectformfieldgroups',
    order: 'sortOrder',
    relations: { values: many('appletobjectformcontentvalues'), reports: many('appletobjectformreportfields') },
  },

  appletobjectformcontent: {
    record: 'AppletObjectFormContent',
    parent: 'appletobjectforms',
    isPublic: true,
    isOpen: true,
    relations: {
      form: one('appletobjectforms'),
      values: parts('appletobjectformcontentvalues', { by: 'appletObjectFormFieldId', isPartial: true }),
    },
    guard: guardEntry,
    select(all, call) {
      const { createdByFilter, filter } = call.query;
      const found = createdByFilter === 'user' ? all.filter((content) => isOwn(content, call)) : all;
      const form = call.api.get('appletobjectforms', found[0]?.['appletObjectFormId']);
      return form && filter ? passing(found, filter, form, call.api) : found;
    },
    prepare(content, { user }, before) {
      const { appletObjectFormId = content['appletObjectFormId'], createdById = user?.['userId'] ?? null } =
        before ?? {};
      return { ...content, appletObjectFormId, createdById, lastModifiedDate: new Date().toISOString() };
    },
    saved(answer, call) {
      const content = dropStrayValues(answer, call.api);
      if (call.method === 'POST') {
        tellSubscribers(content, call.api);
        archiveFiles(content, call.api);
      }
      return call.api.expand('appletobjectformcontent', content, call, call.includes, true);
    },
    derive: ({ createdById: _createdById, ...content }) => ({ ...content, filesBaseUrl: FILES }),
    actions: {
      'POST upload': ({ body }) => ({ filename: (body as Json)['fileName'] }),
      // Whoever has just filled in a form may send a copy: its guid is known to nobody else.
      'POST forward': (call) => {
        const content = call.api.find('appletobjectformcontent', call.args[0] ?? '', call);
        const { email, message } = withKnownKeys(call.body);
        const form = call.api.get('appletobjectforms', content['appletObjectFormId'])!;
        const { text, links } = entryLetter(content, call.api);
        const letter = { text: [message, text].filter(Boolean).join('\n\n'), links };
        sendLetter(call.api, { to: String(email), subject: String(form['name']), ...letter });
      },
      'GET …/pdf': (call) => {
        signedIn(call);
        const content = call.api.find('appletobjectformcontent', call.args[2] ?? '', call);
        guardEntry('read', content, call);
        return entryPdf(content, call.api);
      },
    },
  },
  appletobjectformcontentvalues: {
    record: 'AppletObjectFormContentValue',
    parent: 'appletobjectformcontent',
    relations: { field: one('appletobjectformfields') },
    prepare: (value) => ({ ...value, value: String(value['value'] ?? '') }),
  },

  appletobjectformsubscribers: {
    record: 'AppletObjectFormSubscriber',
    parent: 'appletobjectforms',
    relations: { subscriptionMember: one('subscriptionmembers') },
    guard(right, { appletObjectFormId }, call) {
      const form = call.api.get('appletobjectforms', appletObjectFormId);
      if (!form || !hasFormRight(right, form, call)) refuse(call);
    },
    prepare(subscriber, { api }, before) {
      if (before) return { ...before, contentFilter: subscriber['contentFilter'] };
      const form = api.get('appletobjectforms', subscriber['appletObjectFormId']);
      const member = api.get('subscriptionmembers', subscriber['subscriptionMemberId']);
      const { subscriptionId } = api.get('applets', form?.['appletId']) ?? {};
      if (member?.['subscriptionId'] !== subscriptionId) throw new Refusal(400, 'This is no member of yours');
      return subscriber;
    },
    isSame: ({ appletObjectFormId, subscriptionMemberId }, { api }) =>
      api
        .where('appletobjectformsubscribers', 'appletObjectFormId', appletObjectFormId)
        .find((other) => other['subscriptionMemberId'] === subscriptionMemberId),
  },
};
