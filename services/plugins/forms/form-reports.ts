import { type Field, fieldsOf } from '../../../records/field.ts';
import { countAnswers, type FormReportData, isWithin, type ReportPeriod } from '../../../records/form-report.ts';
import { type Call, many, one, type Resource } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { groupsOf, hasFormRight, isMeant, refuse, valueOf } from './form-entries.ts';
import { placedWidgets } from '../../backend/placed-widgets.ts';
import { meantBy } from '../../backend/project-scope.ts';

/** Counts tell what people have answered: they are for those who may read it, and where a page shows the report. */
function guardReport(right: 'read' | 'create' | 'edit' | 'delete', report: Json, call: Call): void {
  const form = call.api.get('appletobjectforms', report['appletObjectFormId']);
  if (!form) refuse(call);
  if (hasFormRight(right, form, call) || (right === 'read' && isPlaced(report, form, call))) return;
  refuse(call);
}
const isPlaced = (report: Json, form: Json, { api }: Call): boolean =>
  placedWidgets('forms-report-widget', form, api).some(
    ({ formName, reportName }) => isMeant(form, { formName }, api) && !!reportName && reportName === report['name'],
  );

/** The periods that are asked for: the second one only when one of its days is. */
function periodsOf({ query }: Call): ReportPeriod[] {
  const period = (startDate?: string, endDate?: string) => ({ startDate: startDate || null, endDate: endDate || null });
  const compared = period(query['compareStartDate'], query['compareEndDate']);
  const isCompared = !!(compared.startDate ?? compared.endDate);
  return [period(query['startDate'], query['endDate']), ...(isCompared ? [compared] : [])];
}

function dataOf(report: Json, call: Call): FormReportData {
  const { api } = call;
  const form = api.get('appletobjectforms', report['appletObjectFormId'])!;
  const contents = api.ownedBy('appletobjectforms', form, 'appletobjectformcontent');
  const periods = periodsOf(call);
  const entries = periods.map((period) => contents.filter((each) => isWithin(String(each['createdDate']), period)));
  const ids = new Set(rowsOf(report, call).map((row) => row['appletObjectFormFieldId']));
  const count = (field: Field) => {
    const answers = entries.map((some) => some.map((content) => valueOf(content, field.fieldId, api)));
    const counts = countAnswers(field, answers);
    return periods.map((period, index) => ({ ...period, values: counts[index]! }));
  };
  const fields = fieldsOf(groupsOf(form, api)).filter(({ fieldId }) => ids.has(fieldId));
  return { fields: fields.map((field) => ({ appletObjectFormFieldId: field.fieldId, data: count(field) })) };
}
const rowsOf = (report: Json, { api }: Call): Json[] =>
  api.ownedBy('appletobjectformreports', report, 'appletobjectformreportfields');

export const reports: Record<string, Resource> = {
  appletobjectformreports: {
    record: 'AppletObjectFormReport',
    parent: 'appletobjectforms',
    isPublic: true,
    relations: { form: one('appletobjectforms'), fields: many('appletobjectformreportfields') },
    guard: guardReport,
    /** A widget knows names only: those of the form and of its report, in the applet whose guid it gives. */
    find(appletGuid, { api, query: { formName, reportName } }) {
      const appletId = api.byGuid('applets', appletGuid)?.['appletId'];
      return meantBy(formName, api.where('appletobjectforms', 'appletId', appletId), api)
        .flatMap((form) => api.ownedBy('appletobjectforms', form, 'appletobjectformreports'))
        .find(({ name }) => name === reportName);
    },
    prepare: (report, _call, before) =>
      before ? { ...report, appletObjectFormId: before['appletObjectFormId'] } : report,
    actions: {
      'GET data': (call) => {
        const report = call.api.find('appletobjectformreports', call.args[0] ?? '', call);
        guardReport('read', report, call);
        return dataOf(report, call);
      },
    },
  },
  appletobjectformreportfields: {
    record: 'AppletObjectFormReportField',
    parent: 'appletobjectformreports',
    order: 'sortOrder',
    relations: { field: one('appletobjectformfields') },
    guard(right, row, call) {
      const report = call.api.get('appletobjectformreports', row['appletObjectFormReportId']);
      guardReport(right === 'read' ? right : 'edit', report ?? {}, call);
    },
    prepare(row, call, before) {
      const { reportFieldType, sortOrder } = row;
      if (before) return { reportFieldType, sortOrder };
      const report = call.api.get('appletobjectformreports', row['appletObjectFormReportId'])!;
      const orders = rowsOf(report, call).map((other) => Number(other['sortOrder']));
      return { ...row, sortOrder: sortOrder ?? Math.max(0, ...orders) + 1 };
    },
  },
};
