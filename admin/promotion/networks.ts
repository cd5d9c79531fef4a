import { MessageChannelType } from '@velko/records/message-channel';
import type { SocialNetwork } from '../app-config';

/** A page or group that somebody looks after on a network. */
export interface SocialPlace {
  readonly id: string | number;
  readonly name: string;
  /** Pages on Facebook have their own. */
  readonly access_token?: string;
}
/** The backend's answer once it has exchanged what a network's page gave. Each network fills fields of its own. */
export interface TokenAnswer {
  readonly name?: string;
  readonly screen_name?: string;
  readonly user_id?: string | number;
  readonly access_token?: string;
  readonly refresh_token?: string;
  readonly expires_in?: string | number;
  readonly oauth_token?: string;
  readonly oauth_token_secret?: string;
  readonly x_auth_expires?: string | number;
  readonly pages?: readonly SocialPlace[];
  readonly groups?: readonly SocialPlace[];
}

interface Request {
  readonly clientId: string;
  /** Stands in the address as it is: the networks compare it with the one that they know. */
  readonly returnUrl: string;
  readonly state: string;
  readonly scope: string;
}
interface Network {
  /** Its page on which people let others post for them. */
  readonly path: string;
  readonly query: (request: Request) => string;
  /** Where the backend exchanges the page's answer. */
  readonly exchange: string;
  /** The parts of the text that a connection keeps. */
  readonly token: (answer: TokenAnswer, place?: SocialPlace) => readonly unknown[];
}
export const networks: Readonly<Record<SocialNetwork, Network>> = {
  facebook: {
    path: '/v2.11/dialog/oauth',
    query: ({ clientId, returnUrl, state, scope }) =>
      `client_id=${clientId}&redirect_uri=${returnUrl}&state=${state}&scope=${scope}`,
    exchange: 'getfacebooktoken',
    // In a group one posts as oneself.
    token: ({ access_token }, place) => (place ? [place.id, place.access_token ?? access_token] : [access_token]),
  },
  googleplus: {
    path: '/o/oauth2/v2/auth',
    query: ({ clientId, returnUrl, state, scope }) =>
      `client_id=${clientId}&redirect_uri=${returnUrl}&state=${state}&response_type=code&access_type=offline&scope=${scope}`,
    exchange: 'getgoogleplustoken',
    token: ({ user_id, refresh_token, access_token }, place) => [
      user_id,
      refresh_token,
      ...(place ? [place.id] : []),
      access_token,
    ],
  },
  linkedin: {
    path: '/oauth/v2/authorization',
    query: ({ clientId, returnUrl, state, scope }) =>
      `response_type=code&client_id=${clientId}&redirect_uri=${returnUrl}${scope && `&scope=${scope}`}&state=${state}`,
    exchange: 'getlinkedintoken',
    token: ({ user_id, access_token }, place) => [user_id, ...(place ? [place.id] : []), access_token],
  },
  twitter: {
    path: '/oauth/authenticate',
    query: ({ state }) => `oauth_token=${state}`,
    exchange: 'gettwittertoken',
    token: ({ oauth_token, oauth_token_secret, screen_name, user_id }) => [
      oauth_token,
      oauth_token_secret,
      screen_name,
      user_id,
    ],
  },
};

const googleScope = (...names: string[]) =>
  ['profile', ...names.map((name) => `https://www.googleapis.com/auth/plus.${name}`)].join(' ');

interface SocialChannel {
  readonly network: SocialNetwork;
  /** What is connected: the person's own account, or one of the places that the person looks after. */
  readonly profile: 'user' | 'page' | 'group';
  readonly scope: string;
}
/** By the type of the channel. */
export const socialChannels: Readonly<Record<number, SocialChannel>> = {
  [MessageChannelType.FacebookUser]: { network: 'facebook', profile: 'user', scope: 'publish_actions' },
  [MessageChannelType.FacebookPage]: { network: 'facebook', profile: 'page', scope: 'manage_pages,publish_pages' },
  [MessageChannelType.FacebookGroup]: {
    network: 'facebook',
    profile: 'group',
    scope: 'user_managed_groups,publish_actions',
  },
  [MessageChannelType.Twitter]: { network: 'twitter', profile: 'user', scope: '' },
  [MessageChannelType.GooglePlusUser]: {
    network: 'googleplus',
    profile: 'user',
    scope: googleScope('me', 'stream.write', 'media.readwrite'),
  },
  [MessageChannelType.GooglePlusPage]: {
    network: 'googleplus',
    profile: 'page',
    scope: googleScope('me', 'pages.manage', 'stream.write', 'media.readwrite'),
  },
  [MessageChannelType.LinkedInUser]: { network: 'linkedin', profile: 'user', scope: '' },
  [MessageChannelType.LinkedInPage]: {
    network: 'linkedin',
    profile: 'page',
    scope: 'r_basicprofile w_share rw_company_admin',
  },
};
