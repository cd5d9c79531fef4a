import type { Json } from '../engine/store.ts';
import { daysAgo } from './applet-sample.ts';

const guid = (kind: number, id: number) => `5f0c3f0a-000${kind}-4000-8000-${String(id).padStart(12, '0')}`;
/** How far an invitation has come, and how many days ago it was sent. */
export const answered = (days: number) => ({
  invitationDate: daysAgo(days),
  invitationAcceptedDate: daysAgo(days - 0.5),
});
export const waiting = (days: number) => ({ invitationDate: daysAgo(days) });
export const declined = (days: number) => ({
  invitationDate: daysAgo(days),
  invitationDeclinedDate: daysAgo(days - 0.5),
});

const person = (userId: number, name: string, more: Json = {}): Json => ({
  userId,
  userGuid: guid(1, userId),
  name,
  email: `${name.split(' ')[0]!.toLowerCase()}@example.com`,
  culture: 'sv-SE',
  ...more,
});
/** Who stands on the sign-in page. What they may do follows from their memberships. */
const actor = (userId: number, name: string, role: string, culture = 'sv-SE'): Json => {
  const sub = name.split(' ')[0]!.toLowerCase();
  return person(userId, name, { sub, role, culture, picture: `{origin}/pictures/person-${sub}.svg` });
};
const member = (subscriptionMemberId: number, userId: number, role: number, more: Json): Json => ({
  subscriptionMemberId,
  subscriptionMemberGuid: guid(3, subscriptionMemberId),
  userId,
  role,
  isActive: true,
  culture: 'sv-SE',
  createdDate: daysAgo(300 - subscriptionMemberId),
  ...more,
});

export const people: Record<string, Json[]> = {
  users: [
    actor(1, 'Astrid Lund', 'Runs Strandviks Krog, helps in Nordvik IF'),
    actor(2, 'Omar Haddad', 'Works at Strandviks Krog with a few rights'),
    actor(3, 'Maj Holm', 'Builds applets for Nordvik IF', 'en-GB'),
    actor(4, 'Elias Ek', 'Uses applets, has no subscription'),
    person(5, 'Britt Sandell'),
    person(6, 'Karim Nilsson', { sub: 'karim', role: 'Has been invited by e-mail', isNew: true }),
    person(7, 'Ingrid Dahl'),
    person(8, 'Tove Palm'),
    person(9, 'Leo Grahn'),
  ],
  subscriptions: [
    {
      subscriptionId: 1,
      subscriptionGuid: guid(2, 1),
      plan: 1,
      billingName: 'Strandviks Krog AB',
      billingAddress: 'Hamngatan 2',
      billingZipCode: '61230',
      billingCity: 'Strandvik',
      billingCountry: 'Sverige',
      billingEmail: 'faktura@lotsen.example.com',
      paymentInterval: 1,
      createdDate: daysAgo(300),
      members: [
        member(1, 1, 1, {
          ...answered(300),
          messages: [
            {
              subject: 'Välkommen till Velko',
              content:
                '<p>Bygg din första applet i dag.</p><p><img src="{origin}/pictures/cafe-cover-landscape.svg" alt="" width="480"></p>',
              sentDate: daysAgo(9),
              readDate: daysAgo(8),
            },
            {
              subject: 'Ny funktion: kalendrar',
              content:
                '<p>Visa öppettider och evenemang, och låt gästerna följa dem.</p><p><a href="https://example.com/kalendrar">Läs mer</a></p>',
              sentDate: daysAgo(2),
            },
            {
              appletPluginId: 6, // the café's forms
              subject: 'Fyra nya bokningar',
              content: '<p>Sedan i går har fyra gäster bokat bord på Café Lotsen.</p>',
              sentDate: daysAgo(0.3),
            },
          ],
        }),
        member(2, 2, 3, { ...answered(200), invitorId: 1 }),
        member(6, 5, 2, { ...answered(180), invitorId: 1 }),
        member(7, 6, 3, { ...waiting(3), invitorId: 1 }),
        member(8, 7, 3, { ...declined(30), invitorId: 1 }),
        member(9, 8, 3, {}),
        member(10, 9, 3, { ...answered(150), invitorId: 5, isActive: false }),
      ],
    },
    {
      subscriptionId: 2,
      subscriptionGuid: guid(2, 2),
      plan: 1,
      billingName: 'Nordvik IF',
      billingCity: 'Nordvik',
      billingCountry: 'Sverige',
      paymentInterval: 2,
      createdDate: daysAgo(250),
      members: [
        member(3, 1, 2, { ...answered(240), invitorId: 3 }),
        member(4, 3, 1, { ...answered(250), culture: 'en-GB' }),
        member(5, 2, 3, { ...waiting(1), invitorId: 3 }),
      ],
    },
    {
      subscriptionId: 3,
      subscriptionGuid: guid(2, 3),
      plan: 1,
      billingName: 'Strandviks segelsällskap',
      billingCity: 'Strandvik',
      billingCountry: 'Sverige',
      paymentInterval: 2,
      createdDate: daysAgo(90),
      members: [member(11, 5, 1, answered(90)), member(12, 2, 2, { ...waiting(12), invitorId: 5 })],
    },
  ],
  subscriptionmembergroups: [
    { subscriptionMemberGroupId: 1, subscriptionId: 1, name: 'Köket', createdDate: daysAgo(120) },
    {
      subscriptionMemberGroupId: 2,
      subscriptionId: 1,
      name: 'Sommarjobbare',
      createdDate: daysAgo(20),
      appletRights: [{ appletId: 8, read: true, createdDate: daysAgo(19) }], // the handbook
    },
  ],
  subscriptionmembergroupmembers: [2, 6].map((subscriptionMemberId) => ({
    subscriptionMemberId,
    subscriptionMemberGroupId: 1,
  })),
};
