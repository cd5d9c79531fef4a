/*
 * Builds the café's message channels and the messages sent through them. Connections come first,
 * because messages refer to them by id; each message is then copied once for each receiver, which
 * makes nine rows out of four messages. All dates count from the moment of loading, with sending
 * set to 09:00 UTC. The creation date is at least a day back, even for a message still to be sent:
 * with days at -4 it is sent four days ahead but was created one day ago, and with 26 it was
 * created 27 days ago.
 */
import { MessageChannelType } from '../../../records/message-channel.ts';
import type { Json } from '../../engine/store.ts';
import { daysAgo } from '../applet-sample.ts';
import { pageId } from '../edition.ts';

/**
 * Ids are positions counted from 1, so the portal gets 1 and LinkedIn 6, and a row put in between
 * renumbers those after it. Without "as const" the rows would be plain arrays, and the type, name
 * and age would lose their separate types.
 */
const connections = (
  [
    [MessageChannelType.PortalApp, 'Velko-portalen', 200],
    [MessageChannelType.AndroidApp, 'Android-appen', 120],
    [MessageChannelType.FacebookPage, 'Café Lotsen', 190],
    [MessageChannelType.FacebookGroup, 'Hamnens vänner', 188],
    [MessageChannelType.Twitter, 'lotsencafe', 90],
    [MessageChannelType.LinkedInPage, 'Strandviks Krog AB', 34],
  ] as const
).map(([messageChannelId, name, days], index) => ({
  appletMessageChannelId: index + 1,
  messageChannelId,
  name,
  createdDate: daysAgo(days),
}));
/**
 * Taken by position, so these names must follow the order of the rows above: portal is 1, android
 * 2, page 3, group 4 and twitter 5. The sixth connection gets no name here, and no message goes to
 * it.
 */
const [portal, android, page, group, twitter] = connections.map((each) => each.appletMessageChannelId);

/** A message stands once for each connection that it goes to. */
const message = (subject: string, content: string, days: number, to: readonly (number | undefined)[], more?: Json) =>
  to.map((appletMessageChannelId) => ({
    appletMessageChannelId,
    subject,
    content,
    sendDate: daysAgo(days).replace(/T.*/, 'T09:00:00.000Z'),
    createdDate: daysAgo(Math.max(days, 0) + 1),
    ...more,
  }));

/** To whom the café tells its news, and what it has told. */
export const cafePromotion: Json = {
  messageChannels: connections,
  messages: [
    ...message('Stängt för regattan', 'På lördag ror vi själva. Vi öppnar igen på söndag klockan tio.', 41, [portal]),
    ...message(
      'Höstmenyn på måndag',
      'Fisksoppan får sällskap av rostad pumpa och ugnsbakad torsk. Välkommen till kajen!',
      26,
      [portal, page, group],
    ),
    ...message('Bastun är varm igen', 'Bada, basta och ta en soppa efteråt. Alla onsdagar till påsk.', 12, [
      android,
      twitter,
    ]),
    ...message(
      'Kräftor på fredag',
      'Årets första kräftor kommer med morgonbåten. Tjugo bord på kajen från klockan sex. Boka ditt i appen.',
      -4,
      [portal, android, page],
      { appletObjectId: pageId(1, 0) },
    ),
  ],
};
