import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { SentValue } from '@velko/core/fields/answers';
import type { UploadTarget } from '@velko/core/uploads/uploader';
import type { ClassificationContent } from '@velko/records/contact';

/** Where the files of custom fields go. */
export const contactFiles: UploadTarget = {
  api: 'contacts',
  resource: 'api/classificationContent/upload',
  maxMegabytes: 50,
};

/** The client of what contacts have in the custom fields. */
@Injectable({ providedIn: 'root' })
export class ClassificationContentService {
  private readonly api = inject(ApiService).at('contacts');

  /** The first time it becomes a new record, then it goes into that one. Only its rows have keys in PascalCase. */
  saveContent(
    content: Pick<ClassificationContent, 'classificationId' | 'contactId'> & Partial<ClassificationContent>,
    values: readonly SentValue[],
  ): Promise<ClassificationContent> {
    const { classificationContentId = 0, classificationContentGuid, classificationId, contactId } = content;
    const rows = values.map(({ fieldId, valueId, value }) => ({
      ClassificationContentId: classificationContentId,
      ClassificationFieldId: fieldId,
      ClassificationContentValueId: valueId,
      Value: value,
    }));
    const body = { classificationContentId, classificationId, contactId, values: rows };
    if (!classificationContentGuid) return this.api.post('api/classificationContent/', body);
    return this.api.put(address`api/classificationContent/${classificationContentGuid}`, {
      ...body,
      classificationContentGuid,
    });
  }
}
