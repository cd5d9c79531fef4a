import { TestBed } from '@angular/core/testing';
import userEvent from '@testing-library/user-event';
import type { Applet } from '@velko/records/applet';
import type { Device } from '@velko/records/device';
import { AppGlobals } from '../../session/app-globals';
import { showWidget } from '../testing/show-widget';
import { FollowComponent } from './follow.component';

const answers = {
  'POST api/deviceapplets/d1': () => ({ deviceAppletGuid: 'da1', appletId: 7 }),
  'DELETE api/deviceapplets/da1': () => null,
};

it.each([
  [{}, false, undefined],
  [{ simulateFollow: true }, false, undefined],
  [{ isEditMode: true }, false, 'follow.component.ts.Follow'],
  [{ isEditMode: true, simulateFollow: true }, false, 'follow.component.ts.Stop follow'],
  [{ simulateFollow: true, followText: 'Join us' }, true, 'Join us'],
])('with %j, on a phone: %s, the button says "%s"', async (inputs, isPhone, text) => {
  const { element, requests } = await showWidget(FollowComponent, inputs, answers, { isPhone });
  const button = element.querySelector('button');
  expect(button?.textContent.trim()).toBe(text);
  if (button) await userEvent.click(button);
  expect(requests).toEqual([]);
});

it('follows the applet and stops again; other screens see it', async () => {
  const { element, fixture, requests } = await showWidget(FollowComponent, {}, answers, { isPhone: true });
  const globals = TestBed.inject(AppGlobals);
  globals.applet.set({ appletId: 7, url: 'cafe' } as Applet);
  globals.device.set({ deviceGuid: 'd1' } as Device); // registered, and no list yet
  for (const followed of [[7], []]) {
    await fixture.whenStable();
    await userEvent.click(element.querySelector('button')!);
    await fixture.whenStable();
    expect(globals.device()?.applets.map(({ appletId }) => appletId)).toEqual(followed);
  }
  expect(requests).toEqual(Object.keys(answers));
});
