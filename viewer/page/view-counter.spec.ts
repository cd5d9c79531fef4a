import { waitFor } from '@testing-library/dom';
import { TestBed } from '@angular/core/testing';
import { type Answers, standInApi } from '@velko/core/testing/stand-in-api';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { AppGlobals } from '../session/app-globals';
import { ViewCounter } from './view-counter';

const UPLOAD = 'PUT api/applets/registerviews/a1';
const applet = { appletGuid: 'a1' } as Applet;
const object = { appletObjectGuid: 'o1' } as AppletObject;

it('views wait while they can not be told, and go once, out of sight of other tabs', async () => {
  const uploads: unknown[] = [];
  const answers: Answers = {};
  standInApi(answers);
  TestBed.inject(AppGlobals).applet.set(applet);
  const counter = TestBed.inject(ViewCounter);
  counter.registerAppletView(applet);
  counter.registerAppletView(null, object);
  await waitFor(() => expect(localStorage.getItem('appletViews')).toContain('a1'));

  answers[UPLOAD] = (body) => {
    uploads.push(JSON.parse(body), localStorage.getItem('appletViews'));
  };
  counter.registerAppletView(null, object);
  await waitFor(() => expect(uploads).toHaveLength(2));
  expect(uploads).toEqual([
    expect.arrayContaining([
      { appletGuid: 'a1', numberOfViews: 1 },
      { appletObjectGuid: 'o1', numberOfViews: 2 },
    ]),
    null,
  ]);
});
