/*
 * Builds the full record of an applet in one language, with its pages, menu, files, channels,
 * chats and calendars nested inside. The edition made at the start supplies the ids, the guids and
 * say, which picks the text of that language, and is handed on to the helpers for the parts. Dates
 * are counted back from today by the sample's age, so lists get a plausible spread. File sizes are
 * read from disk, so a file named in a sample must exist in the pictures folder.
 */
import { statSync } from 'node:fs';
import { join } from 'node:path';
import type { Json } from '../engine/store.ts';
import { type AppletSample, daysAgo, pictureAddress, type SampleFile } from './applet-sample.ts';
import { calendarRecord } from './calendars.ts';
import { pluginId } from './plugin-kinds.ts';
import { type Edition, editionOf } from './edition.ts';
import { menuItemRecord, pageRecord, viewsOf } from './page-records.ts';
import type { Channel, Chat } from './pages.ts';

/** By a file's ending: its type, and the small picture that stands for it; a picture stands for itself. */
const FILE_KINDS: Record<string, readonly [fileType: number, thumbnail?: string]> = {
  svg: [1],
  webm: [2, 'cafe-evening.svg'],
  wav: [3, 'file-audio.svg'],
  pdf: [4, 'file-document.svg'],
  xlsx: [5, 'file-table.svg'],
};
const OMAR = { subscriptionMemberId: 2 };
/**
 * Reads a string of letters, in any order: 're' gives read and edit, but neither create nor
 * delete.
 */
const rights = (letters: string): Json => ({
  ...OMAR,
  read: letters.includes('r'),
  create: letters.includes('c'),
  edit: letters.includes('e'),
  delete: letters.includes('d'),
});

/** Writes one language of an applet as the API stores it, with all that belongs to it. */
export function appletRecord(sample: AppletSample, language: number): Json {
  const edition = editionOf(sample, language);
  const { appletId, isTranslation, say } = edition;
  // A further language is 20 days younger than the one before it: at 300 days old, the first two
  // are 300 and 280.
  const createdDate = daysAgo(sample.daysOld - language * 20);
  // True or null, never false: an applet is listed unless the sample says otherwise, and a
  // translation is not listed at all. The comparison at isIndexable turns the null into false.
  const isListed = (sample.isListed ?? true) && !isTranslation ? true : null;
  // Followers are spread evenly over the applet's age: 4 of them over 100 days joined 0, 25, 50
  // and 75 days ago. With none the list is empty, so the division by zero is not reached.
  const { followers = 0, template } = sample;
  // The order of the spreads matters: sample.published can replace the look, the portal and the QR
  // code above it, and sample.more, being last, can replace any field.
  return {
    appletId,
    appletGuid: edition.guid(),
    subscriptionId: sample.subscriptionId ?? 1,
    name: say(sample.name),
    url: say(sample.url),
    language: sample.languages?.[language] ?? ['se', 'gb'][language],
    description: say(sample.description),
    createdDate,
    numberOfViews: viewsOf(edition),
    allowAnonymousAccess: true,
    startAppletObjectId: edition.page(sample.startPage)?.id ?? null,
    ...look(sample),
    portal: {
      publishOnWeb: isListed,
      publishInApp: isListed,
      webLayoutTemplateId: template,
      appLayoutTemplateId: template,
      isIndexable: isListed === true,
      categoryId: sample.subscriptionId === 2 ? 'ASSOCIATION' : 'COMPANY',
      aboutText: say(sample.aboutText),
    },
    qrCode: { layoutTemplateId: template },
    ...(isTranslation ? {} : sample.published),
    seo: { title: say(sample.name), description: say(sample.description) },
    memberPermissions: [{ ...rights('r'), createdDate }],
    plugins: sample.plugins.map((selector) => ({
      pluginId: pluginId(selector),
      createdDate,
      memberPermissions: sample.omar?.[selector] ? [{ ...rights(sample.omar[selector]), createdDate }] : [],
    })),
    objects: sample.pages.map((page, place) => pageRecord(edition, page, place)),
    menu: sample.menu && {
      name: say(sample.name),
      items: sample.menu.map((item, place) => menuItemRecord(edition, item, place + 1)),
    },
    files: sample.files?.map((each, place) => fileRecord(edition, each, place)),
    tvChannels: sample.channels?.map((channel) => channelRecord(edition, channel)),
    chats: sample.chats?.map((chat, place) => chatRecord(edition, chat, appletId * 10 + place)),
    integrationRssFeeds: sample.feeds?.map(({ name, url }, place) => ({
      name: say(name),
      url,
      createdDate: daysAgo(sample.daysOld / (place + 2)),
    })),
    calendars: sample.calendars?.map((calendar) => calendarRecord(edition, calendar)),
    followers: Array.from({ length: isTranslation ? 0 : followers }, (_, place) => ({
      createdDate: daysAgo((sample.daysOld * place) / followers),
    })),
    ...sample.more,
  };
}

/** What an upload tells of a file. */
function uploadRecord(file: string): Json {
  // Goes by the text after the last dot. A pdf gets file-document.svg as its thumbnail, while an
  // svg has none listed and falls back to itself. An ending missing from FILE_KINDS throws here,
  // so a new kind of file has to be added there first.
  const [fileType, thumbnail = file] = FILE_KINDS[file.split('.').at(-1)!]!;
  return { fileName: file, filePath: pictureAddress(file), thumbnailPath: pictureAddress(thumbnail), fileType };
}
export function fileRecord({ sample, say }: Edition, each: SampleFile, place: number): Json {
  const { file, name, fileName = file, tags, thumbnail } = each;
  // A thumbnail of the sample's own is spread after the upload's fields and so replaces the one
  // chosen by the ending. The place sets the date: at 120 days old, the first three files are 60,
  // 40 and 30 days old. Project files go through here too.
  return {
    ...uploadRecord(file),
    ...(thumbnail && { thumbnailPath: pictureAddress(thumbnail) }),
    name: say(name),
    fileName: say(fileName),
    fileSize: statSync(join(import.meta.dirname, '../pictures', file)).size,
    tags: say(tags),
    createdDate: daysAgo(sample.daysOld / (place + 2)),
  };
}

function look({ colors, covers, pictures }: AppletSample): Json {
  // With pictures set to 'club' the icon is club-icon.svg; without pictures it is null. Covers
  // given by the sample go before this naming scheme, and a cover also serves as its own
  // thumbnail.
  const own = (name: string) => (pictures ? pictureAddress(`${pictures}-${name}.svg`) : null);
  const landscape = covers ? pictureAddress(covers.landscape) : own('cover-landscape');
  const portrait = covers ? pictureAddress(covers.portrait) : own('cover-portrait');
  return {
    icon: own('icon'),
    logotype: own('logotype'),
    coverImageLandscape: landscape,
    coverImageLandscapeThumbnail: landscape,
    coverImagePortrait: portrait,
    coverImagePortraitThumbnail: portrait,
    primaryColor: colors[0],
    primaryTextColor: colors[1],
    secondaryColor: colors[2],
    secondaryTextColor: colors[3],
    linkColor: colors[4],
    linkTextColor: colors[5],
  };
}

function channelRecord(edition: Edition, { name, items }: Channel): Json {
  const { isTranslation, sample, say } = edition;
  return {
    name: say(name),
    createdDate: daysAgo(sample.daysOld / 2),
    items: items.map((item, place) => {
      // An item may show a page of another applet. The page must then be looked up in that
      // applet's edition, 0 for an original and 1 for any translation, as its id belongs there.
      // The transition runs from 1 to 5 and starts over at the sixth item.
      const { appletId, page } = item.of ? editionOf(item.of, Number(isTranslation)) : edition;
      return {
        appletId,
        appletObjectId: page(item.page)?.id ?? null,
        tags: say(item.tags) ?? null,
        length: item.length,
        transition: (place % 5) + 1,
        sortOrder: place + 1,
      };
    }),
  };
}

function chatRecord({ guid, sample, say }: Edition, chat: Chat, chatId: number): Json {
  // Ids are nested by tens: the second chat of applet 7 is 71 and its third user 712, so there is
  // room for ten chats in an applet and ten users in a chat. The remainder chatId % 10 gives back
  // the chat's place, which makes each chat a week younger than the one before.
  const userId = (place: number) => chatId * 10 + place;
  return {
    appletObjectChatId: chatId,
    appletObjectChatGuid: guid(`chat/${say(chat.name)}`),
    name: say(chat.name),
    chatType: 1,
    createdDate: daysAgo(sample.daysOld - 7 * (chatId % 10)),
    users: chat.users.map((user, place) => {
      // A user is either a bare name or a name with a member id; flat brings both to the same
      // shape, and the id is null where none is given.
      const [name, subscriptionMemberId = null] = [user].flat();
      return { appletObjectChatUserId: userId(place), name, subscriptionMemberId, createdDate: daysAgo(20 - place) };
    }),
    messages: chat.messages.map(([user, words, minutes, file]) => {
      // Messages give their age in minutes, and a day has 1440: 720 minutes become half a day. The
      // user is a position in chat.users, so userId yields the same id as in the list above.
      const createdDate = daysAgo(minutes / 1440);
      const files = file ? [{ ...uploadRecord(file), createdDate }] : [];
      return { appletObjectChatUserId: userId(user), message: say(words), createdDate, files };
    }),
  };
}
