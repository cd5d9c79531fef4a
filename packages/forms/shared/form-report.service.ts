import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectFormReport, FormReportData, ReportPeriods } from '@velko/records/form-report';

const WITH_FIELDS = 'Fields,Fields.Field';

/** The client of the reports on forms. */
@Injectable({ providedIn: 'root' })
export class FormReportService extends RecordClient<AppletObjectFormReport, 'appletObjectFormReportGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletobjectformreports',
      guid: 'appletObjectFormReportGuid',
      putGuid: 'AppletObjectFormReportGuid',
    });
  }

  override get(reportGuid: string, includes = WITH_FIELDS): Promise<AppletObjectFormReport> {
    return super.get(reportGuid, includes);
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
}
