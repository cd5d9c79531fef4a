import type { AppletPlugin, Rights } from './plugin';
import type { SubscriptionMember, SubscriptionMemberGroup } from './user';

/** Who holds a right: one member, or a group of them. */
interface RightHolder {
  createdDate?: string;
  subscriptionMemberId?: number | null;
  subscriptionMemberGroupId?: number | null;
  member?: SubscriptionMember;
  memberGroup?: SubscriptionMemberGroup;
}

/** What a holder may do with an applet as a whole. Nothing is created there. */
export interface AppletSubscriptionMemberPermission extends RightHolder, Omit<Rights, 'create'> {
  appletSubscriptionMemberPermissionId: number;
  appletSubscriptionMemberPermissionGuid: string;
  appletId: number;
}
/** What a holder may do with one of its plug-ins. */
export interface AppletPluginSubscriptionMemberPermission extends RightHolder, Rights {
  appletPluginSubscriptionMemberPermissionId: number;
  appletPluginSubscriptionMemberPermissionGuid: string;
  appletPluginId: number;
  plugin?: AppletPlugin;
}
