import { inject, Injectable } from '@angular/core';
import { ApiService } from '@velko/core/api/api.service';
import { RETURN_PATH } from '@velko/core/auth/return-path';
import { sessionStore } from '@velko/core/storage/browser-store';
import { MessageChannelType } from '@velko/records/message-channel';
import { APP_CONFIG } from '../app-config';
import { networks, socialChannels, type SocialPlace, type TokenAnswer } from './networks';

/** What was asked for last: only an answer to that is taken. */
const KEY = 'SocialAuthorization';

/** What the browser has come back with. */
interface Consent {
  readonly channelType: number;
  readonly body: object;
}
/** An account that may be posted with, and what its owner looks after there. */
export interface SocialAccount {
  readonly name: string;
  readonly expires: string | number;
  /** To choose from, where no user account is connected. */
  readonly places?: readonly SocialPlace[];
  /** What the backend posts with: as the person, or in one of the places. */
  token(place?: SocialPlace): string;
}

/** Asks members on their social networks to let the system post for them. The browser leaves the admin for that. */
@Injectable({ providedIn: 'root' })
export class SocialAuthorization {
  private readonly api = inject(ApiService);
  private readonly config = inject(APP_CONFIG);
  private readonly returnPath = inject(RETURN_PATH);
  private readonly returnUrl = `${this.config.appUrl}?postLoginUrl=session_storage`;

  /** Leaves for the network's page, which sends the browser back to `path` with its answer. */
  async leave(channelType: number, path: string): Promise<void> {
    const { network, profile, scope } = socialChannels[channelType]!;
    const { url, clientId } = this.config.networks[network];
    const state = network === 'twitter' ? await this.requestToken() : `${network}_${profile}_${randomFraction()}`;
    this.returnPath.set(path);
    sessionStore.setItem(KEY, state);
    const query = networks[network].query({ clientId, returnUrl: this.returnUrl, state, scope });
    location.assign(`${url}${networks[network].path}?${query}`);
  }

  /** Reads the answer out of an address; nothing for one that this browser hasn't asked for. */
  takeConsent(query: Readonly<Record<string, string | undefined>>): Consent | undefined {
    const { code, state, oauth_token, oauth_verifier } = query;
    const answered = oauth_token ?? (code && state);
    if (!answered) return undefined;
    const asked = sessionStore.getItem(KEY);
    sessionStore.removeItem(KEY);
    if (answered !== asked) return undefined;
    if (oauth_token) return { channelType: MessageChannelType.Twitter, body: { oauth_token, oauth_verifier } };
    const [network, profile_type] = answered.split('_');
    const [type] = Object.entries(socialChannels).find(
      ([, channel]) => channel.network === network && channel.profile === profile_type,
    )!;
    return { channelType: Number(type), body: { code, profile_type, redirect_uri: this.returnUrl } };
  }

  /** Has the backend exchange the answer. The tokens are kept no longer than the connection takes. */
  async exchange({ channelType, body }: Consent): Promise<SocialAccount> {
    const { network, profile } = socialChannels[channelType]!;
    const { exchange, token } = networks[network];
    const answer = await this.api.post<TokenAnswer>(`api/authtokenexchanger/${exchange}`, body);
    const places = { user: undefined, page: answer.pages ?? [], group: answer.groups ?? [] }[profile];
    return {
      name: answer.screen_name ?? answer.name ?? '',
      expires: answer.expires_in ?? answer.x_auth_expires ?? '',
      places: places?.filter(({ id }) => Number(id) > 0),
      token: (place) => token(answer, place).join('||'),
    };
  }

  private async requestToken(): Promise<string> {
    const path = 'api/authtokenexchanger/gettwitterrequesttoken';
    return (await this.api.post<{ oauth_token: string }>(path, this.returnUrl)).oauth_token;
  }
}

/** Nobody can guess it: `Math.random` could be worked out. */
const randomFraction = (): string => `0.${crypto.getRandomValues(new Uint32Array(4)).join('')}`;
