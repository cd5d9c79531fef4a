import type { Json } from '../engine/store.ts';
import { daysAgo, pictureAddress } from './applet-sample.ts';
import { widgetId } from './widget-kinds.ts';
import { type Edition, pageId } from './edition.ts';
import type { Link, MenuItem, Page, Widget } from './pages.ts';

/** A page with its widgets, texts and links. */
export function pageRecord(edition: Edition, page: Page, place: number): Json {
  const { appletId, sample, say } = edition;
  const widgets = page.columns.flatMap((column, index) =>
    column.map((widget, row) => widgetRecord(edition, widget, say(page.url), index + 1, row + 1)),
  );
  const cover = page.picture && pictureAddress(page.picture);
  return {
    appletObjectId: pageId(appletId, place),
    appletObjectGuid: edition.guid(say(page.url)),
    name: say(page.name),
    url: say(page.url),
    icon: page.icon ?? '',
    description: say(page.description) ?? '',
    tags: say(page.tags) ?? '',
    sortOrder: place + 1,
    createdDate: daysAgo(sample.daysOld - place),
    layoutTemplateId: 10 + page.columns.length,
    isPublished: true,
    publishStartDate: daysAgo(sample.daysOld - place),
    allowAnonymousAccess: !sample.isPrivate,
    allowMissingPermissionsList: !!sample.isPrivate, // all of its users may read them
    numberOfViews: Math.round((page.views ?? 0.1) * viewsOf(edition)),
    ...(cover && { coverImage: cover, coverImageThumbnail: cover, coverImageFileName: page.picture }),
    widgets: widgets.map(({ record }) => record),
    texts: widgets.flatMap(({ text }) => text ?? []),
    links: page.links?.map((link, index) => linkRecord(edition, link, index + 1)),
    ...page.more,
  };
}
export const viewsOf = ({ isTranslation, sample }: Edition): number =>
  Math.round(sample.views * (isTranslation ? 0.16 : 1));

/** A text stands beside its widget, which knows it by name. */
function widgetRecord(edition: Edition, widget: Widget, page: string, column: number, sortOrder: number) {
  const guid = edition.guid(`${page}/${column}/${sortOrder}`);
  const text = widget.text && { name: `Text_${guid}`, content: edition.say(widget.text) };
  const settings = {
    ...widget.settings,
    ...(edition.isTranslation && widget.english),
    ...(text && { textName: text.name }),
  };
  const record = {
    appletObjectWidgetGuid: guid,
    widgetId: widgetId(widget.selector, settings),
    targetContainer: `Container${column}`,
    sortOrder,
    settings: JSON.stringify(settings),
  };
  return { record, text };
}

function linkRecord({ isTranslation, page, say }: Edition, link: Link, sortOrder: number): Json {
  const target = page(link.to ?? link.embed);
  const applets = [link.applet ?? null].flat();
  return {
    sortOrder,
    linkType: link.applet ? 1 : link.to || link.tags ? 2 : link.embed ? 4 : link.frame ? 5 : 3,
    name: say(link.name) ?? target?.name,
    url: say(link.address ?? link.frame) ?? null,
    tags: say(link.tags) ?? null,
    targetAppletId: applets[isTranslation ? applets.length - 1 : 0],
    targetAppletObjectId: target?.id ?? null,
  };
}

export function menuItemRecord(edition: Edition, item: MenuItem, sortOrder: number): Json {
  const { appletId, page, say } = edition;
  const target = page(item.page);
  const isAnchor = !!(item.section ?? item.anchor);
  return {
    menuItemType: item.applet ? 1 : isAnchor ? 5 : item.page || item.tags ? 2 : item.address ? 3 : 4,
    appletId: item.applet ?? (item.tags ? appletId : null),
    appletObjectId: target?.id ?? null,
    anchorAppletObjectId: page(item.anchor)?.id ?? null,
    name: item.tags ? null : (say(item.name) ?? target?.name),
    url: say(item.address ?? item.section) ?? null,
    tags: say(item.tags) ?? null,
    icon: item.icon ?? null,
    iconViewMode: item.picture ?? (item.page && !isAnchor ? 1 : 3),
    target: item.address ? '_blank' : null,
    sortOrder,
    childrenMenuItems: item.items?.map((child, index) => menuItemRecord(edition, child, index + 1)),
  };
}
