import type { Candidate } from '@velko/core/lists/add-menu.component';
import type { PanelTexts } from '@velko/core/people/members-panel.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import type { AppletUser, AppletUserGroup } from '@velko/records/applet-user';

/** What grants join: on the one side who is let in, on the other into what. */
export interface GrantRecords {
  readonly user: AppletUser;
  readonly userGroup: AppletUserGroup;
  readonly applet: Applet;
  readonly object: AppletObject;
}
export type GrantSide = keyof GrantRecords;

export interface GrantItem extends Candidate {
  readonly id: number;
  readonly guid: string;
  /** The switch "Everybody may read" of an applet or object is on. */
  readonly isOpen?: boolean;
}
interface Side<R> {
  /** Names it in a grant. */
  readonly idKey: 'appletUserId' | 'appletUserGroupId' | 'appletId' | 'appletObjectId';
  /** What a grant is read with, to show this side of it. */
  readonly includes: string;
  readonly texts: PanelTexts;
  readonly item: (record: R) => GrantItem;
}
export const grantSides: { readonly [S in GrantSide]: Side<GrantRecords[S]> } = {
  user: {
    idKey: 'appletUserId',
    includes: 'User,User.User',
    texts: {
      add: 'permissions-users.component.html.Add user',
      nobody: 'permissions-users.component.html.No users to add',
      fetching: 'permissions-users.component.html.Fetching users',
      empty: 'permissions-users.component.html.No users found',
      question: 'permissions-users.component.html.Do you want to remove this user?',
      added: 'permissions-users.component.ts.The user has been added',
      removed: 'permissions-users.component.ts.The user has been removed',
    },
    item: ({ appletUserId, appletUserGuid, user }) => ({
      id: appletUserId,
      guid: appletUserGuid,
      name: user?.name ?? '',
      description: user?.email,
      picture: user?.picture,
    }),
  },
  userGroup: {
    idKey: 'appletUserGroupId',
    includes: 'UserGroup',
    texts: {
      add: 'permissions-user-groups.component.html.Add user group',
      nobody: 'permissions-user-groups.component.html.No user groups to add',
      fetching: 'permissions-user-groups.component.html.Fetching user groups',
      empty: 'permissions-user-groups.component.html.No user groups found',
      question: 'permissions-user-groups.component.html.Do you want to remove this user group?',
      added: 'permissions-user-groups.component.ts.The user group has been added',
      removed: 'permissions-user-groups.component.ts.The user group has been removed',
    },
    item: ({ appletUserGroupId, appletUserGroupGuid, name }) => ({
      id: appletUserGroupId,
      guid: appletUserGroupGuid,
      name,
      icon: 'fa-users',
    }),
  },
  applet: {
    idKey: 'appletId',
    includes: 'Applet',
    texts: {
      add: 'permissions-users.component.html.Add applet',
      nobody: 'permissions-users.component.html.No applet to add',
      fetching: 'permissions-users.component.html.Fetching applet',
      empty: 'permissions-users.component.html.No applet found',
      question: 'permissions-users.component.html.Do you want to remove this applet?',
      added: 'permissions-users.component.ts.The applet has been added',
      removed: 'permissions-users.component.ts.The applet has been removed',
    },
    item: ({ appletId, appletGuid, name, icon, allowAnonymousAccess = true }) => ({
      id: appletId,
      guid: appletGuid,
      name,
      icon: 'fa-th-large',
      picture: icon,
      isOpen: allowAnonymousAccess,
    }),
  },
  object: {
    idKey: 'appletObjectId',
    includes: 'Object',
    texts: {
      add: 'permissions-users.component.html.Add object',
      nobody: 'permissions-users.component.html.No objects to add',
      fetching: 'permissions-users.component.html.Fetching objects',
      empty: 'permissions-users.component.html.No objects found',
      question: 'permissions-users.component.html.Do you want to remove this object?',
      added: 'permissions-users.component.ts.The object has been added',
      removed: 'permissions-users.component.ts.The object has been removed',
    },
    item: ({ appletObjectId, appletObjectGuid, name, icon, coverImageThumbnail, allowAnonymousAccess = true }) => ({
      id: appletObjectId,
      guid: appletObjectGuid,
      name,
      icon: icon || 'fa-file-o',
      picture: coverImageThumbnail,
      isOpen: allowAnonymousAccess,
    }),
  },
};

export function grantItem<S extends GrantSide>(side: S, record: GrantRecords[S]): GrantItem {
  return grantSides[side].item(record);
}
