import type { AppletPlugin } from './plugin';

/** What the backend tells a member of a subscription. */
export interface SubscriptionMemberMessage {
  subscriptionMemberMessageGuid: string;
  subject: string;
  /** HTML. */
  content?: string;
  sentDate: string;
  /** None while it is unread. */
  readDate?: string | null;
  /** The installed plug-in that it concerns. */
  plugin?: AppletPlugin | null;
}
