import { maxLength, required, type SchemaFn } from '@angular/forms/signals';
import type { AppletMessage } from '@velko/records/message-channel';

/** What a member writes of a message. */
export interface MessageValues {
  Subject: string;
  Content: string;
  SendDate: string | null;
  AppletObjectId: number | null;
}
export const toMessageValues = (message: AppletMessage): MessageValues => ({
  Subject: message.subject,
  Content: message.content,
  SendDate: message.sendDate,
  AppletObjectId: message.appletObjectId ?? null,
});
export const messageRules: SchemaFn<MessageValues> = ({ Subject, Content }) => {
  required(Subject);
  maxLength(Subject, 100);
  required(Content);
};

export const newMessage = (): AppletMessage => {
  const now = new Date().toISOString();
  return { appletMessageId: 0, appletMessageGuid: '', subject: '', content: '', sendDate: now, createdDate: now };
};

/** What the API wants. A message keeps its connection where none is named. */
export function toMessageBody(
  { appletMessageId, appletMessageGuid }: AppletMessage,
  { Subject, Content, SendDate, AppletObjectId }: MessageValues,
  more: { readonly AppletId: number; readonly AppletMessageChannelId?: number },
) {
  const fields = { ...more, AppletMessageId: appletMessageId, Subject, Content, SendDate, AppletObjectId };
  return appletMessageId > 0 ? { ...fields, appletMessageGuid } : fields;
}
export type MessageBody = ReturnType<typeof toMessageBody> & { readonly appletMessageGuid?: string };
