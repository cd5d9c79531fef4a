import { TestBed } from '@angular/core/testing';
import { standInApi } from '@velko/core/testing/stand-in-api';
import { MessageChannelType } from '@velko/records/message-channel';
import { APP_CONFIG } from '../app-config';
import { SocialAuthorization } from './social-authorization';

const {
  FacebookUser,
  FacebookPage,
  FacebookGroup,
  Twitter,
  GooglePlusUser,
  GooglePlusPage,
  LinkedInUser,
  LinkedInPage,
} = MessageChannelType;
const state = 'linkedin_page_0.5';

function open(answer: object = {}): SocialAuthorization {
  TestBed.configureTestingModule({ providers: [{ provide: APP_CONFIG, useValue: { appUrl: 'http://admin/' } }] });
  const exchanges = ['facebook', 'googleplus', 'linkedin', 'twitter'].map((name) => [
    `POST api/authtokenexchanger/get${name}token`,
    () => answer,
  ]);
  standInApi(Object.fromEntries(exchanges));
  return TestBed.inject(SocialAuthorization);
}

it.each([
  { asked: state, query: { code: 'C', state }, channelType: LinkedInPage },
  { asked: 'T', query: { oauth_token: 'T', oauth_verifier: 'V' }, channelType: Twitter },
  { asked: state, query: { code: 'C', state: 'linkedin_page_0.6' } },
  { asked: null, query: { code: 'C', state } },
  { asked: 'T', query: { oauth_token: 'stranger', oauth_verifier: 'V' } },
  { asked: state, query: { error: 'access_denied', state } },
  { asked: state, query: {} },
])('takes the answer $query to "$asked" as one for $channelType', ({ asked, query, channelType }) => {
  if (asked) sessionStorage.setItem('SocialAuthorization', asked);
  const authorization = open();
  expect(authorization.takeConsent(query)?.channelType).toBe(channelType);
  expect(authorization.takeConsent(query)).toBeUndefined(); // once
});

it.each([
  { channelType: FacebookUser, token: 'A' },
  { channelType: FacebookPage, token: '5||P' },
  { channelType: FacebookGroup, token: '6||A' },
  { channelType: Twitter, token: 'T||S||quay||7' },
  { channelType: LinkedInUser, token: '7||A' },
  { channelType: LinkedInPage, token: '7||5||A' },
  { channelType: GooglePlusUser, token: '7||||A' },
  { channelType: GooglePlusUser, more: { refresh_token: 'R' }, token: '7||R||A' },
  { channelType: GooglePlusPage, more: { refresh_token: 'R' }, token: '7||R||5||A' },
])('writes the token of type $channelType as the backend reads it: $token', async ({ channelType, token, more }) => {
  const isTwitter = channelType === Twitter;
  const account = await open({
    ...(isTwitter ? { screen_name: 'quay', oauth_token: 'T', oauth_token_secret: 'S' } : { access_token: 'A' }),
    user_id: 7,
    pages: [{ id: '5', name: 'Quay', ...(channelType === FacebookPage && { access_token: 'P' }) }],
    groups: [{ id: 6, name: 'Friends' }],
    ...more,
  }).exchange({ channelType, body: {} });
  expect(account.token(account.places?.[0])).toBe(token);
});
