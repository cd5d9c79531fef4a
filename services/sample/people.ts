import type { Json } from '../engine/store.ts';
import { daysAgo } from './applet-sample.ts';

const picture = (name: string) => `{origin}/pictures/person-${name}.svg`;

/** Who can sign in. What they may do follows from their memberships. */
export const people: Record<string, Json[]> = {
  users: [
    {
      userId: 1,
      userGuid: '5f0c3f0a-0001-4000-8000-000000000001',
      sub: 'astrid',
      name: 'Astrid Lund',
      email: 'astrid@example.com',
      picture: picture('astrid'),
      culture: 'sv-SE',
      role: 'Runs Strandviks Krog, helps in Nordvik IF',
    },
    {
      userId: 2,
      userGuid: '5f0c3f0a-0001-4000-8000-000000000002',
      sub: 'omar',
      name: 'Omar Haddad',
      email: 'omar@example.com',
      picture: picture('omar'),
      culture: 'sv-SE',
      role: 'Works at Strandviks Krog with a few rights',
    },
    {
      userId: 3,
      userGuid: '5f0c3f0a-0001-4000-8000-000000000003',
      sub: 'maj',
      name: 'Maj Holm',
      email: 'maj@example.com',
      picture: picture('maj'),
      culture: 'en-GB',
      role: 'Builds applets for Nordvik IF',
    },
    {
      userId: 4,
      userGuid: '5f0c3f0a-0001-4000-8000-000000000004',
      sub: 'elias',
      name: 'Elias Ek',
      email: 'elias@example.com',
      picture: picture('elias'),
      culture: 'sv-SE',
      role: 'Uses applets, has no subscription',
    },
  ],
  subscriptions: [
    {
      subscriptionId: 1,
      subscriptionGuid: '5f0c3f0a-0002-4000-8000-000000000001',
      billingName: 'Strandviks Krog AB',
      paymentInterval: 1,
      members: [
        {
          subscriptionMemberId: 1,
          subscriptionMemberGuid: '5f0c3f0a-0003-4000-8000-000000000001',
          userId: 1,
          role: 1,
          messages: [
            { subject: 'Välkommen till Velko', content: '<p>Bygg din första applet i dag.</p>', sentDate: daysAgo(9) },
            {
              subject: 'Ny funktion: kalendrar',
              content: '<p>Visa öppettider och evenemang.</p>',
              sentDate: daysAgo(2),
            },
          ],
        },
        {
          subscriptionMemberId: 2,
          subscriptionMemberGuid: '5f0c3f0a-0003-4000-8000-000000000002',
          userId: 2,
          role: 3,
        },
      ],
    },
    {
      subscriptionId: 2,
      subscriptionGuid: '5f0c3f0a-0002-4000-8000-000000000002',
      billingName: 'Nordvik IF',
      paymentInterval: 2,
      members: [
        {
          subscriptionMemberId: 3,
          subscriptionMemberGuid: '5f0c3f0a-0003-4000-8000-000000000003',
          userId: 1,
          role: 2,
        },
        {
          subscriptionMemberId: 4,
          subscriptionMemberGuid: '5f0c3f0a-0003-4000-8000-000000000004',
          userId: 3,
          role: 1,
        },
        {
          subscriptionMemberId: 5,
          subscriptionMemberGuid: '5f0c3f0a-0003-4000-8000-000000000005',
          userId: 2,
          role: 3,
          invitorId: 3,
          invitationDate: daysAgo(1),
        },
      ],
    },
  ],
};
