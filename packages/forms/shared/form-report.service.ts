import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type {
  AppletObjectFormReport,
  AppletObjectFormReportField,
  FormReportData,
  ReportPeriods,
} from '@velko/records/form-report';
import { inPascalCase } from '@velko/records/key-case';

const WITH_FIELDS = 'Fields,Fields.Field';
type ReportRow = Omit<AppletObjectFormReportField, 'field'>;

/** The client of reports. Their fields have an address of their own. */
@Injectable({ providedIn: 'root' })
export class FormReportsService {
  private readonly api = inject(ApiService);

  getReports(formGuid: string): Promise<AppletObjectFormReport[]> {
    return this.api.get(address`api/appletobjectformreports/${formGuid}`);
  }
  getReport(reportGuid: string, includes = WITH_FIELDS): Promise<AppletObjectFormReport> {
    return this.api.get(address`api/appletobjectformreports/details/${reportGuid}` + query({ includes }));
  }
  /** Widgets know both by their names. */
  findReport(appletGuid: string, formName: string, reportName: string): Promise<AppletObjectFormReport> {
    return this.api.get(
      address`api/appletobjectformreports/details/${appletGuid}` +
        query({ formName, reportName, includes: WITH_FIELDS }),
    );
  }
  getData(reportGuid: string, periods: ReportPeriods): Promise<FormReportData | null> {
    const moment = (date: string | null | undefined) => (date ? new Date(date).toUTCString() : '');
    const asked = {
      startDate: moment(periods.startDate),
      endDate: moment(periods.endDate),
      compareStartDate: moment(periods.compareStartDate),
      compareEndDate: moment(periods.compareEndDate),
    };
    return this.api.get(address`api/appletobjectformreports/data/${reportGuid}` + query(asked));
  }
  postReport(report: object): Promise<AppletObjectFormReport> {
    return this.api.post('api/appletobjectformreports', inPascalCase(report));
  }
  putReport(report: { readonly appletObjectFormReportGuid: string }): Promise<void> {
    return this.api.put(
      address`api/appletobjectformreports/${report.appletObjectFormReportGuid}`,
      inPascalCase(report),
    );
  }
  deleteReport(reportGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectformreports/${reportGuid}`);
  }

  postField(field: ReportRow): Promise<AppletObjectFormReportField> {
    return this.api.post('api/appletobjectformreportfields', field);
  }
  putField(field: ReportRow): Promise<void> {
    return this.api.put(address`api/appletobjectformreportfields/${field.appletObjectFormReportFieldGuid}`, field);
  }
  deleteField(fieldGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectformreportfields/${fieldGuid}`);
  }
}
