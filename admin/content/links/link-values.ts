import { changesOf } from '@velko/core/panes/changes';
import { type AppletObject, type AppletObjectLink, LinkType } from '@velko/records/applet-object';
import { tagsOf } from '@velko/records/tags';

/** The link that stands in the dialog, and the object whose links are managed. */
export interface OpenedLink {
  /** A link from elsewhere is "Incoming", whatever it is on its own object. */
  readonly linkType: number;
  readonly object: AppletObject;
  /** A new link has none. */
  readonly link?: AppletObjectLink;
}

export function toLinkValues({ linkType, object, link }: OpenedLink) {
  const isIncoming = linkType === LinkType.Incoming;
  const end = isIncoming ? link?.object : link?.targetObject;
  const targetAppletId = end?.appletId ?? link?.targetAppletId;
  return {
    AppletId: targetAppletId ?? (linkType === LinkType.Applet ? null : object.appletId),
    /** The object at the link's other end: where it leads, or where it comes from. */
    ObjectId: (isIncoming ? link?.appletObjectId : link?.targetAppletObjectId) ?? null,
    Tags: tagsOf(link ?? {}),
    /** A new link from elsewhere is called like the object that it leads to. */
    Name: (isIncoming && !link ? object.name : link?.name) ?? '',
    Url: link?.url ?? '',
    SortOrder: (link?.sortOrder ?? 1) as number | null,
  };
}
type LinkValues = ReturnType<typeof toLinkValues>;

/** A link to objects that names none stands for all those with its tags. */
export function isDynamicLink({ linkType, link }: OpenedLink): boolean {
  const isToObject = linkType === LinkType.Object || linkType === LinkType.EmbeddedObject;
  return !!link && isToObject && !link.targetObject && !link.targetAppletObjectId;
}

/** What the API wants: each kind of link fills fields of its own. */
export function toLinkBody({ linkType, object, link }: OpenedLink, values: LinkValues, isDynamic: boolean) {
  const { AppletId, ObjectId, Tags, Name, Url, SortOrder } = values;
  const body = {
    AppletObjectLinkId: link?.appletObjectLinkId ?? 0,
    appletObjectLinkGuid: link?.appletObjectLinkGuid,
    AppletObjectId: object.appletObjectId,
    LinkType: linkType,
    TargetAppletId: null,
    TargetAppletObjectId: null,
    Name,
    Url: null,
    SortOrder,
  };
  switch (linkType) {
    case LinkType.Applet:
      return { ...body, TargetAppletId: AppletId };
    case LinkType.External:
      return { ...body, Url };
    case LinkType.Incoming:
      return { ...body, AppletObjectId: ObjectId, TargetAppletObjectId: object.appletObjectId };
    default:
      return isDynamic
        ? { ...body, TargetAppletId: AppletId, Tags: Tags.join() }
        : { ...body, TargetAppletObjectId: ObjectId, Tags: null };
  }
}
type LinkBody = ReturnType<typeof toLinkBody>;

/** Of a stored link what the member has changed: others may have changed the rest meanwhile. */
export function toLinkChanges(opened: OpenedLink, body: LinkBody): object {
  const { AppletObjectId, LinkType } = body; // they say from which side it is written
  const stored = toLinkBody(opened, toLinkValues(opened), isDynamicLink(opened));
  return { AppletObjectId, LinkType, ...changesOf(body, stored) };
}
