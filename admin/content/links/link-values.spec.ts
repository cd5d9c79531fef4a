import { type AppletObject, type AppletObjectLink, LinkType } from '@velko/records/applet-object';
import { isDynamicLink, type OpenedLink, toLinkBody, toLinkChanges, toLinkValues } from './link-values';

const object = { appletObjectId: 7, appletId: 1 } as AppletObject;
const stored = { appletObjectLinkId: 5, appletObjectLinkGuid: 'l5', appletObjectId: 7, name: 'Map', sortOrder: 3 };
const open = (linkType: number, link?: Partial<AppletObjectLink>): OpenedLink => ({
  linkType,
  object,
  link: link && ({ ...stored, ...link } as AppletObjectLink),
});
const values = {
  AppletId: 2,
  ObjectId: 20,
  Tags: ['news', 'sport'],
  Name: 'Map',
  Url: 'https://a.example',
  SortOrder: 1,
};
const none = { TargetAppletId: null, TargetAppletObjectId: null, Url: null };

it.each([
  { linkType: LinkType.Applet, sent: { AppletObjectId: 7, TargetAppletId: 2 } },
  { linkType: LinkType.Object, sent: { AppletObjectId: 7, TargetAppletObjectId: 20, Tags: null } },
  { linkType: LinkType.Object, isDynamic: true, sent: { AppletObjectId: 7, TargetAppletId: 2, Tags: 'news,sport' } },
  { linkType: LinkType.EmbeddedObject, sent: { AppletObjectId: 7, TargetAppletObjectId: 20, Tags: null } },
  { linkType: LinkType.External, sent: { AppletObjectId: 7, Url: 'https://a.example' } },
  { linkType: LinkType.Incoming, sent: { AppletObjectId: 20, TargetAppletObjectId: 7 } },
])('type $linkType sends what it uses: $sent', ({ linkType, isDynamic = false, sent }) => {
  const common = { AppletObjectLinkId: 0, LinkType: linkType, Name: 'Map', SortOrder: 1 };
  const body = JSON.parse(JSON.stringify(toLinkBody(open(linkType), values, isDynamic))) as unknown;
  expect(body).toEqual({ ...common, ...none, ...sent });
});

it.each([
  { linkType: LinkType.Applet, link: { targetAppletId: 2 } },
  { linkType: LinkType.Object, link: { targetAppletObjectId: 20, targetObject: { appletId: 2 } as AppletObject } },
  { linkType: LinkType.Object, link: { targetAppletObjectId: 20, targetObject: null } }, // the object is gone
  { linkType: LinkType.EmbeddedObject, link: { targetAppletId: 2, tags: 'a, b,c' } },
  { linkType: LinkType.External, link: { url: 'ftp://a.example' } },
])('a stored link of type $linkType is sent back as it was: $link', ({ linkType, link }) => {
  const opened = open(linkType, link);
  const body = toLinkBody(opened, toLinkValues(opened), isDynamicLink(opened));
  expect(body).toMatchObject({
    appletObjectLinkGuid: 'l5',
    TargetAppletId: link.targetAppletId ?? null,
    TargetAppletObjectId: link.targetAppletObjectId ?? null,
    Url: link.url ?? null,
    SortOrder: 3,
  });
  expect('Tags' in body ? body.Tags : null).toBe(link.tags ?? null);
});

it('an incoming link keeps its source', () => {
  const opened = open(LinkType.Incoming, { appletObjectId: 30, object: { appletId: 2 } as AppletObject });
  const body = toLinkBody(opened, toLinkValues(opened), isDynamicLink(opened));
  expect(body).toMatchObject({ LinkType: 99, AppletObjectId: 30, TargetAppletObjectId: 7 });
});

it('a changed link leaves the rest of its record to others', () => {
  const opened = open(LinkType.Object, { targetAppletObjectId: 20 });
  const changes = toLinkChanges(opened, toLinkBody(opened, { ...toLinkValues(opened), Name: 'Way here' }, false));
  expect(changes).toEqual({ AppletObjectId: 7, LinkType: LinkType.Object, Name: 'Way here' });
});
