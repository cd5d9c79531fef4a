import { HttpErrorResponse } from '@angular/common/http';
import { inject, provideAppInitializer } from '@angular/core';
import { findByRole, findByTitle, getByRole, queryByRole, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AuthService } from '@velko/core/auth/auth.service';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { showEditor } from '@velko/core/testing/show-editor';
import { showWidget } from '@velko/core/testing/show-widget';
import { PlannerWidgetEditorComponent } from './planner-widget-editor.component';
import { PlannerWidgetComponent } from './planner-widget.component';

const applet = { appletGuid: 'a1' };
const manager = { resourceId: 2, resourceGuid: 'r2', name: 'Astrid', resourceType: { name: 'Managers' } };
const kitchen = {
  ...{ resourceId: 1, resourceGuid: 'r1', name: 'Kitchen', allowPlanMonday: true, signingResources: [] },
  resourceType: { name: 'Rooms', resourceTypeGuid: 't1' },
};
const check = { activityTypeId: 5, activityTypeGuid: 'y5', name: 'Check', length: 10, enableSigning: true };
const delivery = { activityTypeId: 6, activityTypeGuid: 'y6', name: 'Delivery', length: 30, enableSigning: false };
const moment = (hour: number) => new Date(new Date().setHours(hour, 0, 0, 0)).toISOString();
const fish = {
  ...{ activityId: 7, activityGuid: 'v7', resourceId: 1, activityTypeId: 5, signingResourceId: 2, name: 'Fish' },
  ...{ activityStatusId: -1, startDate: moment(0), endDate: new Date(Date.now() + 3_600_000).toISOString() },
};

const show = (answers: Answers = {}, inputs = {}, isSignedIn = true) =>
  showWidget(
    PlannerWidgetComponent,
    { applet, ...inputs },
    {
      'GET planner/api/resources/user/a1': () => [kitchen],
      'GET planner/api/resources/details/r1': () => kitchen,
      'GET planner/api/resources/r1/activitytypes': () => [check, delivery],
      'GET planner/api/activitytypes/t1': () => [check, delivery],
      'GET planner/api/resources/a1/activitysigners': () => [manager],
      'GET planner/api/activities/r1': () => [fish],
      'GET planner/api/activities/details/v7': () => ({ ...fish, activityType: check }),
      ...answers,
    },
    {
      providers: [provideAppInitializer(() => inject(AuthService).currentUser.set(isSignedIn ? ({} as never) : null))],
    },
  );
afterEach(() => vi.useRealTimers());

it.each([
  ['a visitor', {}, false],
  ['the canvas', { isEditMode: true }, true],
])('sends nothing for %s', async (_name, inputs, isSignedIn) => {
  const { element, requests } = await show({}, { header: 'Staff', ...inputs }, isSignedIn);
  expect(requests).toEqual([]);
  expect(element.textContent).toMatch(/Staff.*No resources found/s);
});

it('shows an activity whose signer and type have no box: both were made since', async () => {
  const { element } = await show({ 'GET planner/api/resources/r1/activitytypes': () => [] });
  await findByRole(element, 'button', { name: /^Fish/ });
});

it('says when another period could not be read, and reads it again', async () => {
  const answers = [[fish], undefined, [fish]];
  const { element } = await show({
    'GET planner/api/activities/r1': () => {
      const answer = answers.shift();
      if (!answer) throw new HttpErrorResponse({ status: 503 });
      return answer;
    },
  });
  await findByRole(element, 'button', { name: /^Fish/ });
  await userEvent.click(getByRole(element, 'button', { name: /Calendar/ }));
  await userEvent.click(await findByRole(element, 'button', { name: /Try again/ }));
  await waitFor(() => expect(queryByRole(element, 'button', { name: /Try again/ })).toBeNull());
});

it('lists and counts the month that the calendar showed, without the days drawn around it', async () => {
  vi.useFakeTimers({ now: new Date(2027, 0, 15, 12), toFake: ['Date'] });
  const on = (day: string) => ({ ...fish, activityId: Date.parse(day), name: day, startDate: day, endDate: day });
  const { element } = await show({ 'GET planner/api/activities/r1': () => [on('2026-12-30'), on('2027-01-10')] });
  await userEvent.click(getByRole(element, 'button', { name: /Calendar/ }));
  await userEvent.click(await findByRole(element, 'button', { name: /Month/ }));
  await findByTitle(element, '2026-12-30');
  await findByRole(element, 'button', { name: /Expired \(1\)/ });
  await userEvent.click(getByRole(element, 'button', { name: /Rows/ }));
  await findByRole(element, 'button', { name: /^2027-01-10/ });
  expect(queryByRole(element, 'button', { name: /^2026-12-30/ })).toBeNull();
});

it('changes only what was typed, since somebody may have signed the activity meanwhile', async () => {
  let stored: object = fish;
  const bodies: string[] = [];
  const { element } = await show({
    'GET planner/api/activities/details/v7': () => ({ ...stored, activityType: check }),
    'PUT planner/api/activities/v7': (body) => (bodies.push(body), fish),
  });
  await userEvent.click(await findByRole(element, 'button', { name: /^Fish/ }));
  await userEvent.type(await findByRole(element, 'textbox', { name: /html.Name$/ }), ' soup');
  stored = { ...fish, activityStatusId: -2, signingResourceId: 3, description: 'Told by Astrid' };
  await userEvent.click(getByRole(element, 'button', { name: /Save/ }));
  await waitFor(() => expect(bodies).toHaveLength(1));
  expect(JSON.parse(bodies[0]!)).toMatchObject({
    ...{ Name: 'Fish soup', ActivityStatusId: -2, SigningResourceId: 3, Description: 'Told by Astrid' },
  });
  await waitFor(() => expect(queryByRole(element, 'button', { name: /Save/ })).toBeNull());
});

it('takes over what a type says, and asks for a signer where it needs one', async () => {
  const { element } = await show();
  await userEvent.click(await findByRole(element, 'button', { name: /New activity/ }));
  const types = await findByRole<HTMLSelectElement>(element, 'combobox', { name: /Activity type/ });
  await waitFor(() => expect(types.options).toHaveLength(2));
  const save = getByRole(element, 'button', { name: /Save/ });
  await userEvent.selectOptions(types, 'Delivery');
  expect(getByRole<HTMLInputElement>(element, 'textbox', { name: /html.Name$/ }).value).toBe('Delivery');
  await waitFor(() => expect(save.matches(':disabled')).toBe(false));
  await userEvent.selectOptions(types, 'Check');
  await waitFor(() => expect(save.matches(':disabled')).toBe(true));
  await userEvent.selectOptions(await findByRole(element, 'combobox', { name: /Signer/ }), 'Astrid');
  await waitFor(() => expect(save.matches(':disabled')).toBe(false));
});

it('shows a new activity, also where its type had no tick', async () => {
  const stored: object[] = [];
  const { element } = await show({
    'GET planner/api/activities/r1': () => stored,
    'POST planner/api/activities': () => {
      stored.push({ ...fish, activityId: 8, activityTypeId: 6, signingResourceId: null, name: 'Ice' });
      return stored[0];
    },
  });
  await userEvent.click(await findByRole(element, 'button', { name: /Filter/ }));
  await userEvent.click(getByRole(document.body, 'checkbox', { name: /Delivery/ }));
  await userEvent.click(getByRole(element, 'button', { name: /New activity/ }));
  const types = await findByRole<HTMLSelectElement>(element, 'combobox', { name: /Activity type/ });
  await waitFor(() => expect(types.options).toHaveLength(2));
  await userEvent.selectOptions(types, 'Delivery');
  await userEvent.click(getByRole(element, 'button', { name: /Save/ }));
  await findByRole(element, 'button', { name: /^Ice/ });
});

it('is set to its heading while one types', async () => {
  const { fixture, changes } = await showEditor(PlannerWidgetEditorComponent, { header: 'Staf' }, {});
  await userEvent.type(getByRole(fixture.nativeElement as HTMLElement, 'textbox'), 'f');
  expect(changes).toEqual([{ header: 'Staff' }]);
});
