import { type AppletObject, type AppletObjectLink, LinkType } from '@velko/records/applet-object';

/** The links that a menu lists: to applets and to objects. */
export function menuLinks(object: AppletObject | null | undefined): AppletObjectLink[] {
  const links = object?.links?.filter(({ linkType }) => linkType === LinkType.Applet || linkType === LinkType.Object);
  return (links ?? []).toSorted((a, b) => a.sortOrder - b.sortOrder);
}

/**
 * The objects that stand at the top of a menu made of objects and their links, in their order. One that others lead to
 * stands below those only, but never so that no way leads to it: of pages that link to each other the first one stays.
 */
export function topLevelObjects(objects: readonly AppletObject[], linkLevels: number): AppletObject[] {
  const ordered = objects.toSorted((a, b) => (a.sortOrder ?? 0) - (b.sortOrder ?? 0));
  if (!linkLevels) return ordered;
  const reached = new Map(ordered.map((object) => [object, objectsFrom(object, linkLevels - 1)]));
  /** From how many objects of the top level each one can be reached. */
  const ways = new Map(ordered.map(({ appletObjectId }) => [appletObjectId, 0]));
  const count = (object: AppletObject, step: 1 | -1) => {
    for (const id of reached.get(object)!) if (ways.has(id)) ways.set(id, ways.get(id)! + step);
  };
  for (const object of ordered) count(object, 1);
  const isNeeded = (object: AppletObject) => {
    if ([...reached.get(object)!].some((id) => ways.get(id) === 1)) return true;
    count(object, -1);
    return false;
  };
  return ordered.toReversed().filter(isNeeded).toReversed();
}

/** The object itself, those embedded in it, and what its links lead to within so many levels. */
function objectsFrom(object: AppletObject, levels: number, found = new Set<number>()): Set<number> {
  found.add(object.appletObjectId);
  if (!levels) return found;
  for (const { linkType, targetObject } of object.links ?? []) {
    if (targetObject) objectsFrom(targetObject, linkType === LinkType.Object ? levels - 1 : 0, found);
  }
  return found;
}
