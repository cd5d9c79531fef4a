export const MemberRole = { SubscriptionAdministrator: 1, AppletAdministrator: 2, Normal: 3 } as const;

/** A customer's account. */
export interface Subscription {
  subscriptionId: number;
  subscriptionGuid: string;
  billingName: string;
  plan?: number;
  billingAddress?: string;
  billingZipCode?: string;
  billingCity?: string;
  billingCountry?: string;
  billingEmail?: string;
  paymentInterval?: number | null;
  sendWeeklyDigestMail?: boolean;
  createdDate?: string;
}
export const PaymentInterval = { Monthly: 1, Yearly: 2 } as const;

/** What lets a person into something, from the invitation on. */
export interface Access {
  /** 0 while the person has no account. */
  userId: number;
  isActive?: boolean;
  createdDate?: string;
  invitationDate?: string | null;
  invitationAcceptedDate?: string | null;
  invitationDeclinedDate?: string | null;
  user?: User | null;
  invitor?: User | null;
}
/** How far an invitation has come. An answer is final. */
export function invitationState(access: Access): 'none' | 'waiting' | 'answered' {
  // Who has subscribed belongs to it without ever having been invited.
  if (access.invitationAcceptedDate || access.invitationDeclinedDate) return 'answered';
  return access.invitationDate ? 'waiting' : 'none';
}

/** A person's membership of a subscription. */
export interface SubscriptionMember extends Access {
  subscriptionMemberId: number;
  subscriptionMemberGuid: string;
  subscriptionId: number;
  role: number;
  culture?: string | null;
  numberOfUnreadMessages?: number;
  subscription?: Subscription;
  memberGroups?: SubscriptionMemberGroupMember[];
}

/** A named group of a subscription's members. */
export interface SubscriptionMemberGroup {
  subscriptionMemberGroupId: number;
  subscriptionMemberGroupGuid: string;
  subscriptionId?: number;
  name: string;
  createdDate?: string;
  members?: SubscriptionMemberGroupMember[];
}
interface SubscriptionMemberGroupMember {
  subscriptionMemberGroupMemberId: number;
  subscriptionMemberGroupMemberGuid: string;
  subscriptionMemberId: number;
  subscriptionMemberGroupId: number;
  createdDate?: string;
  member?: SubscriptionMember;
  memberGroup?: SubscriptionMemberGroup;
}

/** A person with an account. Only the signed-in one comes with more than name, address and picture. */
export interface User {
  userId: number;
  userGuid: string;
  name: string;
  email: string;
  picture?: string;
  culture?: string;
  isActive?: boolean;
  numberOfUnansweredInvitations?: number;
  /** The membership that the person works as. */
  subscriptionMember?: SubscriptionMember;
}
