import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectFormReportField } from '@velko/records/form-report';

/** The client of what reports count. */
@Injectable({ providedIn: 'root' })
export class FormReportFieldService extends RecordClient<
  AppletObjectFormReportField,
  'appletObjectFormReportFieldGuid'
> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletobjectformreportfields',
      guid: 'appletObjectFormReportFieldGuid',
      write: (field) => field,
    });
  }
}
