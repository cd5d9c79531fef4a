import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { Classification } from '@velko/records/contact';

/** The custom fields in their groups. */
export const WITH_FIELDS = 'FieldGroups,FieldGroups.Fields';

/** The client of the custom fields that registers have. */
@Injectable({ providedIn: 'root' })
export class ClassificationService extends RecordClient<Classification, 'classificationGuid'> {
  constructor() {
    super({
      api: 'contacts',
      path: 'api/classifications',
      postPath: 'api/classifications/',
      guid: 'classificationGuid',
    });
  }
}
