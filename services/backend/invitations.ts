import { now } from '../clock.ts';
import { type Call, Refusal, type Resource, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { isInvited } from './members.ts';

const declined = () => ({ invitationDeclinedDate: now() });
export const accepted = () => ({ invitationAcceptedDate: now() });
/** Invites anew, or for the first time. */
export const invited = ({ user }: Call) => ({
  invitationDate: now(),
  invitationDeclinedDate: null,
  invitorId: user?.['userId'],
});

interface Options {
  /** Completes an invitation for the person who has got it. */
  describe?(invitation: Json, call: Call): Json;
  /** Throws when the person can't become what the invitation says. */
  check?(invitation: Json, call: Call): void;
}

/** Invitations to applets and to subscriptions are answered alike, and by nobody but the invited person. */
export function invitationActions(name: string, { describe, check }: Options = {}): Resource['actions'] {
  const open = ({ api, user }: Call) => api.where(name, 'userId', user?.['userId']).filter(isInvited);
  const own = (call: Call) => {
    const invitation = call.api.find(name, call.args[0] ?? '', call);
    if (invitation['userId'] !== signedIn(call)['userId'])
      throw new Refusal(403, 'This invitation is for somebody else');
    if (invitation['invitationAcceptedDate']) throw new Refusal(400, 'The invitation has already been accepted');
    if (!isInvited(invitation)) throw new Refusal(400, 'There is no open invitation');
    return invitation;
  };
  return {
    'GET invitations': (call) => {
      if (call.args[0] !== signedIn(call)['userGuid'])
        throw new Refusal(403, 'These invitations are for somebody else');
      return open(call).map((each) => call.api.expand(name, describe?.(each, call) ?? each, call, call.includes));
    },
    'PUT acceptinvitation': (call) => {
      const invitation = own(call);
      check?.(invitation, call);
      call.api.update(name, invitation, accepted());
    },
    'PUT declineinvitation': (call) => void call.api.update(name, own(call), declined()),
    'PUT acceptallinvitations': (call) => {
      signedIn(call);
      for (const invitation of open(call)) call.api.update(name, invitation, accepted());
    },
  };
}
