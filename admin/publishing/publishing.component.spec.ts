import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { openWorkspace } from '../testing/open-workspace';

const plugins = ['publishing-android', 'publishing-facebook', 'publishing-domain'].map((selector) => ({ selector }));
const refusal = () => {
  throw new HttpErrorResponse({ status: 403, error: 'No right to do this' });
};
const save = (name: RegExp = /Save/) => screen.findByRole<HTMLButtonElement>('button', { name });

/** Keeps what is sent to it, as a channel's resource does. Delivers what it was sent. */
function open(path: string, resource: string, record: string, answers: Answers = {}) {
  const bodies: object[] = [];
  const store = (body: string) => {
    const sent = JSON.parse(body) as Record<string, unknown>;
    bodies.push(sent);
    const fields = Object.entries(sent).map(([key, value]) => [key.charAt(0).toLowerCase() + key.slice(1), value]);
    return { ...Object.fromEntries(fields), [`${record}Id`]: 5, [`${record}Guid`]: 'r5' };
  };
  return openWorkspace(`/applets/a1/publishing${path}`, {
    plugins,
    answers: {
      'GET api/layouttemplates/': () => [
        { layoutTemplateId: 1, name: 'Pier' },
        { layoutTemplateId: 2, name: 'Deck' },
      ],
      [`GET api/${resource}/a1`]: () => null,
      [`POST api/${resource}`]: store,
      [`PUT api/${resource}/r5`]: store,
      ...answers,
    },
  }).then(() => bodies);
}

it('opens on the first installed channel, and marks it', async () => {
  await open('', 'appletandroid', 'appletAndroid');
  await screen.findByRole('heading', { name: 'publishing-android' });
  expect(TestBed.inject(Router).url).toBe('/applets/a1/publishing/publishing-android/general');
  await userEvent.click(screen.getByRole('button', { name: 'publishing-facebook' }));
  await userEvent.click(await screen.findByRole('link', { name: /Objects/ }));
  await expect.poll(() => TestBed.inject(Router).url).toMatch(/publishing-facebook\/objects$/);
});

it('makes the record with the first save and changes it with the next, in the words of its channel', async () => {
  const bodies = await open('/publishing-facebook', 'appletfacebook', 'appletFacebook');
  const name = await screen.findByRole('textbox', { name: /Name/ });
  expect((await save(/Install/)).disabled).toBe(true);
  await userEvent.type(name, 'Quay');
  await userEvent.click(await save(/Install/));
  await screen.findByText(/The Facebook settings has been saved/);
  await userEvent.type(name, 's{Enter}');
  await expect
    .poll(() => bodies)
    .toEqual([
      { AppletFacebookId: 0, AppletId: 1, Name: 'Quay', LayoutTemplateId: 1 },
      { AppletFacebookId: 5, AppletId: 1, Name: 'Quays', LayoutTemplateId: 1, appletFacebookGuid: 'r5' },
    ]);
});

it('offers nothing to save until the layouts and the record have been read', async () => {
  const brokenOnce = (answer: unknown) => {
    const answers = [refusal, () => answer];
    return () => (answers.length > 1 ? answers.shift()! : answers[0]!)();
  };
  await open('/publishing-domain', 'appletdomains', 'appletDomain', {
    'GET api/layouttemplates/': brokenOnce([{ layoutTemplateId: 1 }]),
    'GET api/appletdomains/a1': brokenOnce({ appletDomainGuid: 'r5', domain: 'quay.example' }),
  });
  for (const missing of ['layouttemplates', 'appletdomains']) {
    await screen.findByText(/could not be fetched/);
    expect(screen.queryByRole('button', { name: /Save/ }), missing).toBeNull();
    await userEvent.click(screen.getByRole('button', { name: /Try again/ }));
  }
  expect((await screen.findByRole<HTMLInputElement>('textbox', { name: /Domain/ })).value).toBe('quay.example');
});

it('tells a refusal, and keeps what was typed', async () => {
  await open('/publishing-domain', 'appletdomains', 'appletDomain', { 'POST api/appletdomains': refusal });
  const domain = await screen.findByRole<HTMLInputElement>('textbox', { name: /Domain/ });
  await userEvent.type(domain, 'quay.example');
  await userEvent.click(await save());
  await screen.findByText(/No right to do this/);
  expect((await save()).disabled).toBe(false);
  await userEvent.click(screen.getByRole('button', { name: 'publishing-domain' }));
  await userEvent.click(await screen.findByRole('link', { name: /Objects/ })); // a part of the same screen
  await expect.poll(() => TestBed.inject(Router).url).toMatch(/publishing-domain\/objects$/);
  expect(domain.value).toBe('quay.example');
});

it('saves a listing without a layout, and submits only one that has changed and has one', async () => {
  let stored = { appletAndroidId: 5, appletAndroidGuid: 'r5', status: 1, title: 'Quay' };
  const bodies = await open('/publishing-android', 'appletandroid', 'appletAndroid', {
    'GET api/appletandroid/a1': () => stored,
  });
  const submit = () => save(/Submit to Google Play/);
  expect((await submit()).disabled).toBe(true);
  await userEvent.type(await screen.findByRole('textbox', { name: /Version/ }), '1.0.01');
  stored = { ...stored, title: 'Kajen' }; // in another window
  await userEvent.click(await submit());
  await screen.findByText(/The Android settings has been saved/);
  expect(bodies).toMatchObject([{ Version: '1.0.0', Title: 'Kajen', Icon36: null, LayoutTemplateId: 1, Status: 2 }]);
  expect(screen.queryByRole('button', { name: /Submit/ })).toBeNull();
  await userEvent.type(screen.getByRole('textbox', { name: /Title/ }), 's');
  await userEvent.click(await save());
  await expect.poll(() => bodies.length).toBe(2);
  expect(bodies[1]).not.toHaveProperty('Status');
});
