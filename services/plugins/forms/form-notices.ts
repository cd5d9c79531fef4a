import { fieldsOf, FieldType } from '../../../records/field.ts';
import { fileAddress, shownAs } from '../../../records/file-address.ts';
import type { Records } from '../../engine/records.ts';
import { FILES } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { counts } from '../../backend/members.ts';
import { sendLetter } from '../../outbox.ts';
import { entryLetter } from './form-documents.ts';
import { groupsOf, passing, valueOf } from './form-entries.ts';

/** Writes to each subscriber whose rules the new entry passes. */
export function tellSubscribers(content: Json, api: Records): void {
  const form = api.get('appletobjectforms', content['appletObjectFormId'])!;
  for (const subscriber of api.ownedBy('appletobjectforms', form, 'appletobjectformsubscribers')) {
    const member = api.get('subscriptionmembers', subscriber['subscriptionMemberId']);
    const user = member && counts(member) && api.get('users', member['userId']);
    if (!user || !passing([content], subscriber['contentFilter'], form, api).length) continue;
    sendLetter(api, { to: String(user['email']), subject: String(form['name']), ...entryLetter(content, api) });
  }
}

/** Puts the entry's files among those of the applet, where the form asks for it. */
export function archiveFiles(content: Json, api: Records): void {
  const form = api.get('appletobjectforms', content['appletObjectFormId'])!;
  if (!form['isFileArchiveActive']) return;
  for (const field of fieldsOf(groupsOf(form, api))) {
    const fileName = valueOf(content, field.fieldId, api);
    if (field.fieldType !== FieldType.File || !fileName) continue;
    const filePath = fileAddress(fileName, FILES);
    const kind = shownAs(fileName);
    const thumbnailPath = kind === 'picture' ? filePath : '{origin}/pictures/file-document.svg';
    const fileType = kind === 'picture' ? 1 : kind === 'film' ? 2 : 4;
    const { appletId, fileArchiveTags, systemTags = null } = form;
    const tags = fileArchiveTags ?? '';
    api.add('appletfiles', { appletId, fileName, filePath, thumbnailPath, fileType, fileSize: 0, tags, systemTags });
  }
}
