import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { SentValue } from '@velko/core/fields/answers';
import type { UploadTarget } from '@velko/core/uploads/uploader';
import type { Classification, ClassificationContent } from '@velko/records/contact';
import { inPascalCase } from '@velko/records/key-case';

/** Where the files of a register's own fields go. */
export const contactFiles: UploadTarget = {
  api: 'contacts',
  resource: 'api/classificationContent/upload',
  maxMegabytes: 50,
};
const WITH_FIELDS = 'FieldGroups,FieldGroups.Fields';

/** The client of the fields that registers add, and of what contacts have in them. */
@Injectable({ providedIn: 'root' })
export class ClassificationService {
  private readonly api = inject(ApiService).at('contacts');

  getClassifications(contactRegisterGuid: string, includes?: string): Promise<Classification[]> {
    return this.api.get(address`api/classifications/${contactRegisterGuid}` + query({ includes }));
  }
  getClassification(classificationGuid: string, includes = WITH_FIELDS): Promise<Classification> {
    return this.api.get(address`api/classifications/details/${classificationGuid}` + query({ includes }));
  }
  /** The answer has the ids of new groups and fields. */
  putClassification({ classificationGuid, createdDate: _date, ...set }: Classification): Promise<Classification> {
    const body = { ...inPascalCase(set), classificationGuid };
    return this.api.put(address`api/classifications/${classificationGuid}`, body);
  }

  /** Stores what a contact has in the fields: the first time as a new record, then in that one. */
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
