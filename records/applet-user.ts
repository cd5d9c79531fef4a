import type { Applet } from './applet';
import type { AppletObject } from './applet-object';
import type { Access } from './user';

/** A person's access to one applet. */
export interface AppletUser extends Access {
  appletUserId: number;
  appletUserGuid: string;
  appletId: number;
  applet?: Applet;
  userGroups?: AppletUserGroupUser[];
}

/** A named group of one applet's users. */
export interface AppletUserGroup {
  appletUserGroupId: number;
  appletUserGroupGuid: string;
  appletId: number;
  name: string;
  isActive: boolean;
  createdDate?: string;
  users?: AppletUserGroupUser[];
}
interface AppletUserGroupUser {
  appletUserGroupUserId: number;
  appletUserGroupUserGuid: string;
  appletUserGroupId: number;
  appletUserId: number;
  createdDate?: string;
  user?: AppletUser;
  userGroup?: AppletUserGroup;
}

/**
 * Opens an applet, or one of its objects, to a user or to a group: that there is one is all it says. Those on applets and
 * those on objects have ids and guids of their own.
 */
export interface AccessGrant {
  appletUserPermissionGuid?: string;
  appletObjectUserPermissionGuid?: string;
  appletId?: number;
  appletObjectId?: number;
  appletUserId?: number | null;
  appletUserGroupId?: number | null;
  createdDate?: string;
  applet?: Applet;
  object?: AppletObject;
  user?: AppletUser;
  userGroup?: AppletUserGroup;
}
