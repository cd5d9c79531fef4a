import { localStore } from '@velko/core/storage/browser-store';
import type { Applet } from '@velko/records/applet';
import type { ResourceType } from '@velko/records/planner';

const keyOf = ({ appletGuid }: Applet) => `Planner_SelectedResourceType_${appletGuid}`;

/** The resource type that was last looked at in an applet: a new resource is of that type too. */
export const selectedResourceTypeGuid = (applet: Applet): string | null => localStore.getItem(keyOf(applet));
export const selectResourceType = (applet: Applet, { resourceTypeGuid }: ResourceType): void =>
  localStore.setItem(keyOf(applet), resourceTypeGuid);
