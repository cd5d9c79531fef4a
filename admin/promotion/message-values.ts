import { maxLength, type SchemaFn } from '@angular/forms/signals';
import { required } from '@velko/core/forms/required';
import type { AppletMessage } from '@velko/records/message-channel';

/** What a member writes of a message. */
export interface MessageValues {
  subject: string;
  content: string;
  sendDate: string | null;
  appletObjectId: number | null;
}
export const toMessageValues = ({ subject, content, sendDate, appletObjectId }: AppletMessage): MessageValues => ({
  subject,
  content,
  sendDate,
  appletObjectId: appletObjectId ?? null,
});
export const messageRules: SchemaFn<MessageValues> = ({ subject, content }) => {
  required(subject);
  maxLength(subject, 100);
  required(content);
};

export const newMessage = (): AppletMessage => {
  const now = new Date().toISOString();
  return { appletMessageId: 0, appletMessageGuid: '', subject: '', content: '', sendDate: now, createdDate: now };
};
