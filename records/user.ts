export const MemberRole = { SubscriptionAdministrator: 1, AppletAdministrator: 2, Normal: 3 } as const;

/** A customer's account. */
export interface Subscription {
  subscriptionId: number;
  subscriptionGuid: string;
  billingName: string;
  createdDate?: string;
}

/** A person's membership of a subscription; while it is an invitation, it has an `invitationDate`. */
export interface SubscriptionMember {
  subscriptionMemberId: number;
  subscriptionMemberGuid: string;
  subscriptionId: number;
  userId: number;
  role: number;
  numberOfUnreadMessages?: number;
  subscription?: Subscription;
  user?: User;
  invitor?: User;
  invitationDate?: string;
}

/** A named group of a subscription's members. */
export interface SubscriptionMemberGroup {
  subscriptionMemberGroupId: number;
  subscriptionMemberGroupGuid: string;
  name: string;
  createdDate?: string;
}

/** The signed-in person, as the backend knows them. */
export interface User {
  userId: number;
  userGuid: string;
  name: string;
  email: string;
  picture?: string;
  culture?: string;
  numberOfUnansweredInvitations?: number;
  /** The membership that the person works as. */
  subscriptionMember?: SubscriptionMember;
}
