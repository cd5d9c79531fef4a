import type { Letter } from '../outbox.ts';
import type { Records } from '../engine/records.ts';
import type { Json } from '../engine/store.ts';

/** Letters are written in the language of whom they go to. */
const speakerFor =
  ({ culture }: Json) =>
  (swedish: string, english: string): string =>
    String(culture).startsWith('en') ? english : swedish;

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
  const say = speakerFor(person);
  const answer = { name: say('Besvara inbjudan', 'Answer the invitation'), address: '{app}#/invitations' };
  return {
    to: String(person['email']),
    subject: say(`Inbjudan till ${names}`, `An invitation to ${names}`),
    text: say(`${name} bjuder in dig till ${names}.`, `${name} invites you to ${names}.`),
    links: [
      ...(person['isNew'] ? [] : [answer]), // the first sign-in is answer enough
      ...applets.map((applet) => ({ name: String(applet['name']), address: `{app}#/${applet['url']}` })),
    ],
  };
}
