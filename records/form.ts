import type { ContentFilterRule, StoredFieldGroup, StoredValue } from './field-records.ts';
import type { SubscriptionMember } from './user';

/** How a form's feed writes choices: "ol" and "ul" as a list, '' as plain text. */
export type RssPredefinedValuesFormat = '' | 'ol' | 'ul';

/** A questionnaire of an applet. Related records are there when they were asked for. */
export interface AppletObjectForm {
  appletObjectFormId: number;
  appletObjectFormGuid: string;
  appletId: number;
  name: string;
  description?: string | null;
  /** What is told when an entry has been saved. */
  confirmationHeader: string;
  confirmationText: string;
  isRssActive?: boolean;
  rssPredefinedValuesFormat?: RssPredefinedValuesFormat | null;
  /** The feed's address, from the backend. */
  rssUrl?: string | null;
  /** Uploaded files also stand in the applet's archive, under these tags. */
  isFileArchiveActive?: boolean;
  fileArchiveTags?: string | null;
  /** The guid of the project in which the form was made. */
  systemTags?: string | null;
  /** Where files lie that no entry holds yet: those of a draft. */
  filesBaseUrl?: string | null;
  createdDate?: string;
  fieldGroups?: StoredFieldGroup<'appletObjectForm'>[];
}

/** One entry: what somebody has answered. */
export interface AppletObjectFormContent {
  appletObjectFormContentId: number;
  appletObjectFormContentGuid: string;
  appletObjectFormId: number;
  createdDate?: string;
  lastModifiedDate?: string;
  /** Where the entry's files lie. */
  filesBaseUrl?: string | null;
  values?: StoredValue<'appletObjectForm'>[];
  form?: AppletObjectForm;
}

/** A member who is told of new entries. */
export interface AppletObjectFormSubscriber {
  appletObjectFormSubscriberId: number;
  appletObjectFormSubscriberGuid: string;
  appletObjectFormId: number;
  subscriptionMemberId: number;
  subscriptionMember?: SubscriptionMember;
  /** JSON text of the rules that choose the entries; null for all. */
  contentFilter?: string | null;
  createdDate?: string;
}

/** The rules that a record keeps as text; none for a text that can't be read. */
export function readStoredRules(text: string | null | undefined): ContentFilterRule[] {
  try {
    const rules: unknown = JSON.parse(text || '[]');
    return Array.isArray(rules) ? (rules as ContentFilterRule[]) : [];
  } catch {
    return [];
  }
}
