import type { Candidate } from '@velko/core/lists/add-menu.component';
import type { PanelTexts } from '@velko/core/people/members-panel.component';
import type { SubscriptionMemberGroupService } from '@velko/core/users/subscription-member-group.service';
import type { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { AppletSubscriptionMemberPermission } from '@velko/records/member-permission';
import { MemberRole } from '@velko/records/user';

interface Holder {
  readonly id: number;
  readonly guid: string;
  readonly name: string;
  readonly picture?: string | null;
  readonly icon?: string;
}
interface HolderClients {
  readonly members: SubscriptionMemberService;
  readonly memberGroups: SubscriptionMemberGroupService;
}
/** Members hold rights on an applet, and so do groups of them. */
export interface HolderKind {
  /** Names them in the rows' address. */
  readonly path: string;
  readonly idKey: 'subscriptionMemberId' | 'subscriptionMemberGroupId';
  readonly guidKey: string;
  readonly includes: string;
  /** Keeps the list's view in the browser. */
  readonly list: string;
  readonly texts: PanelTexts;
  readonly holderOf: (row: AppletSubscriptionMemberPermission) => Holder;
  /** Who may get rights. The other roles have them all. */
  readonly candidates: (clients: HolderClients, subscriptionGuid: string) => Promise<Candidate[]>;
}

export const members: HolderKind = {
  path: 'members',
  idKey: 'subscriptionMemberId',
  guidKey: 'subscriptionMemberGuid',
  includes: 'Member,Member.User',
  list: 'PermissionAdministrationMembersList',
  texts: {
    add: 'permissions-administration-members.component.html.Add member',
    nobody: 'permissions-administration-members.component.html.No members to add',
    fetching: 'permissions-administration-members.component.html.Fetching members',
    empty: 'permissions-administration-members.component.html.No members found',
    question: 'permissions-administration-members.component.html.Do you want to remove this member?',
    added: 'permissions-administration-members.component.ts.The member has been added',
    removed: 'permissions-administration-members.component.ts.The member has been removed',
  },
  holderOf: ({ member }) => ({
    id: member?.subscriptionMemberId ?? 0,
    guid: member?.subscriptionMemberGuid ?? '',
    name: member?.user?.name ?? '',
    picture: member?.user?.picture,
  }),
  async candidates({ members }, subscriptionGuid) {
    const all = await members.getAll(subscriptionGuid, 'User');
    return all
      .filter(({ role }) => role === MemberRole.Normal)
      .map(({ subscriptionMemberId, user }) => ({
        id: subscriptionMemberId,
        name: user?.name ?? '',
        picture: user?.picture,
      }));
  },
};

export const memberGroups: HolderKind = {
  path: 'membergroups',
  idKey: 'subscriptionMemberGroupId',
  guidKey: 'subscriptionMemberGroupGuid',
  includes: 'MemberGroup',
  list: 'PermissionAdministrationMemberGroupsList',
  texts: {
    add: 'permissions-administration-member-groups.component.html.Add member group',
    nobody: 'permissions-administration-member-groups.component.html.No member groups to add',
    fetching: 'permissions-administration-member-groups.component.html.Fetching member groups',
    empty: 'permissions-administration-member-groups.component.html.No member groups found',
    question: 'permissions-administration-member-groups.component.html.Do you want to remove this member group?',
    added: 'permissions-administration-member-groups.component.ts.The member group has been added',
    removed: 'permissions-administration-member-groups.component.ts.The member group has been removed',
  },
  holderOf: ({ memberGroup }) => ({
    id: memberGroup?.subscriptionMemberGroupId ?? 0,
    guid: memberGroup?.subscriptionMemberGroupGuid ?? '',
    name: memberGroup?.name ?? '',
    icon: 'fa-users',
  }),
  async candidates({ memberGroups }, subscriptionGuid) {
    const all = await memberGroups.getAll(subscriptionGuid);
    return all.map(({ subscriptionMemberGroupId, name }) => ({
      id: subscriptionMemberGroupId,
      name,
      icon: 'fa-users',
    }));
  },
};
