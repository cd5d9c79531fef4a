import type { Letter } from '../outbox.ts';
import type { Records } from '../engine/records.ts';
import type { Json } from '../engine/store.ts';

/**
 * Letters are written in the language of whom they go to, and about an English applet in English: a new person's culture is
 * only that of the member who added them.
 */
const speakerFor =
  ({ culture }: Json, { language }: Json = {}) =>
  (swedish: string, english: string): string =>
    [culture, language].some((each) => /^(en|gb|us)/.test(String(each))) ? english : swedish;

export function memberLetter(invitation: Json, records: Records): Letter {
  const person = records.get('users', invitation['userId'])!;
  const { name } = records.get('users', invitation['invitorId']) ?? {};
  const { billingName } = records.get('subscriptions', invitation['subscriptionId']) ?? {};
  const say = speakerFor(person);
  const query = `?postLoginUrl=subscription-accept-invitation&subscriptionMemberGuid=${invitation['subscriptionMemberGuid']}`;
  return {
    to: String(person['email']),
    subject: say(`Bygg appletar för ${billingName}`, `Build applets for ${billingName}`),
    text: say(
      `${name} bjuder in dig att bygga appletar för ${billingName}.`,
      `${name} invites you to build applets for ${billingName}.`,
    ),
    links: [{ name: say('Besvara inbjudan', 'Answer the invitation'), address: `{admin}${query}` }],
  };
}

/** One letter for all the applets that somebody is invited to at once. */
export function appletLetter(invitations: readonly Json[], records: Records): Letter {
  const person = records.get('users', invitations[0]?.['userId'])!;
  const { name } = records.get('users', invitations[0]?.['invitorId']) ?? {};
  const applets = invitations.map((each) => records.get('applets', each['appletId'])!);
  const names = applets.map((applet) => applet['name']).join(', ');
  const say = speakerFor(person, applets[0]);
  // Until then pages may be closed to them. A new person's first sign-in is answer enough.
  const nameOf = ({ name }: Json) =>
    person['isNew'] ? String(name) : say(`${name}, när du har tackat ja`, `${name}, once you have accepted`);
  const answer = { name: say('Besvara inbjudan', 'Answer the invitation'), address: '{app}#/invitations' };
  return {
    to: String(person['email']),
    subject: say(`Inbjudan till ${names}`, `An invitation to ${names}`),
    text: say(`${name} bjuder in dig till ${names}.`, `${name} invites you to ${names}.`),
    links: [
      ...(person['isNew'] ? [] : [answer]),
      ...applets.map((applet) => ({ name: nameOf(applet), address: `{app}#/${applet['url']}` })),
    ],
  };
}
