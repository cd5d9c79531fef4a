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

/** Stands for rules that can't be read. As with a deleted field, nothing passes until it is switched off. */
const UNREADABLE: ContentFilterRule = {
  term: '',
  filterType: '=',
  field: { appletObjectFormFieldId: 0, fieldType: 1 },
};
/** The rules that a subscriber keeps as text, and a widget as a list. */
export function readStoredRules(stored: unknown): readonly ContentFilterRule[] {
  try {
    const rules = ((typeof stored === 'string' ? JSON.parse(stored || '[]') : stored) ?? []) as ContentFilterRule[];
    if (rules.every(({ field }) => field.appletObjectFormFieldId)) return rules;
  } catch {
    // no list of rules
  }
  return [UNREADABLE];
}
