import { localStore } from '@velko/core/storage/browser-store';
import type { Applet } from '@velko/records/applet';
import type { ResourceType } from '@velko/records/planner';

const keyOf = ({ appletGuid }: Applet) => `Planner_SelectedResourceType_${appletGuid}`;

/**
 * The resource type that was last looked at in an applet: a new resource is of that type too. It is the first one until
 * another is chosen, and when the one that was remembered is deleted.
 */
export function selectedResourceType(applet: Applet, types: readonly ResourceType[]): ResourceType | undefined {
  const guid = localStore.getItem(keyOf(applet));
  return types.find(({ resourceTypeGuid }) => resourceTypeGuid === guid) ?? types[0];
}
export const selectResourceType = (applet: Applet, { resourceTypeGuid }: ResourceType): void =>
  localStore.setItem(keyOf(applet), resourceTypeGuid);
