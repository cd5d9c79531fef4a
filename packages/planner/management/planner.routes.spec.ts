import { HttpErrorResponse } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openScreen } from '@velko/core/testing/open-screen';
import { plannerRoutes } from './planner.routes';

type Row = Record<string, unknown>;
const type = (resourceTypeId: number, more: Row = {}) => ({
  resourceTypeId,
  resourceTypeGuid: `t${resourceTypeId}`,
  appletGuid: 'a1',
  name: `Type ${resourceTypeId}`,
  icon: 'fa-home',
  type: 1,
  ...more,
});
const resource = (resourceId: number, name: string, more: Row = {}) => ({
  resourceId,
  resourceGuid: `r${resourceId}`,
  appletGuid: 'a1',
  name,
  isActive: true,
  allowPlanMonday: true,
  planStartHour: 0,
  planEndHour: 23,
  resourceTypeId: 1,
  resourceType: type(1, { enableRoutines: true }),
  ...more,
});
const routine = (resourceRoutineId: number, name: string) => ({
  resourceRoutineId,
  resourceRoutineGuid: `u${resourceRoutineId}`,
  resourceId: 1,
  activityTypeId: 1,
  activityType: { activityTypeId: 1, name: 'Cleaning' },
  name,
  length: 10,
  startTime: '08:00',
  monday: true,
  signingResourceId: null,
  createdDate: `2027-01-0${resourceRoutineId}`,
});

let isDown: boolean;
const bodies: Row[] = [];
const keep = (body: string): Row => {
  bodies.push(JSON.parse(body) as Row);
  return bodies.at(-1)!;
};
const unlessDown = (answer: (body: string) => unknown) => (body: string) => {
  if (isDown) throw new HttpErrorResponse({ status: 500, error: 'Try again later' });
  return answer(body);
};

async function open(url: string, answers: Record<string, (body: string) => unknown>): Promise<string[]> {
  bodies.length = 0;
  const area: Partial<AppletArea> = {
    applet: signal({ appletId: 1, appletGuid: 'a1' } as never),
    url: signal(''),
    hasPermission: () => true,
  };
  TestBed.configureTestingModule({ providers: [{ provide: AppletArea, useValue: area }] });
  const planner = Object.entries(answers).map(([request, answer]) => [request.replace('api', 'planner/api'), answer]);
  return openScreen(url, plannerRoutes, Object.fromEntries(planner));
}
const writes = (requests: readonly string[]) => requests.filter((request) => !request.startsWith('GET'));
const press = (name: RegExp) => userEvent.click(screen.getByRole('button', { name }));

it('keeps a routine changed whose save has failed, and what is typed through an added one', async () => {
  const routines = [routine(1, 'Open'), routine(2, 'Close')];
  isDown = true;
  const requests = await open('/resources/r1/routines', {
    'GET api/resources/details/r1': () => resource(1, 'Kitchen'),
    'GET api/resources/a1/activitysigners': () => [],
    'GET api/activitytypes/t1': () => [{ activityTypeId: 1, name: 'Cleaning', icon: 'fa-tint', length: 30 }],
    'GET api/resourceroutines/r1': () => [...routines],
    'PUT api/resourceroutines/u1': unlessDown(keep),
    'PUT api/resourceroutines/u2': keep,
    'POST api/resourceroutines': () => {
      routines.push({ ...routine(3, 'Cleaning'), monday: false });
      return routines[2];
    },
  });
  const names = () => screen.getAllByLabelText<HTMLInputElement>(/html.Name/).map(({ value }) => value);
  await waitFor(() => expect(names()).toEqual(['Close', 'Open']));
  const save = screen.getByRole('button', { name: /html.Save/ });
  await userEvent.type(screen.getAllByLabelText(/html.Name/)[1]!, ' up');
  await userEvent.click(save);
  await screen.findByText(/Try again later/);
  expect(writes(requests)).toHaveLength(2); // all are sent
  expect(screen.queryByText(/The routines have been saved/)).toBeNull();

  await press(/html.Add/);
  await press(/Cleaning/);
  await waitFor(() => expect(names()).toEqual(['Cleaning', 'Close', 'Open up']));
  expect(save).toHaveProperty('disabled', true);
  await screen.findByText(/Required field/); // the new one has no weekday
  await userEvent.click(screen.getAllByLabelText(/Monday/)[0]!);
  isDown = false;
  await waitFor(() => expect(save).toHaveProperty('disabled', false));
});

it('names nobody as the signer of a routine whose own one no longer signs', async () => {
  const signed = { activityType: { activityTypeId: 1, name: 'Cleaning', enableSigning: true }, signingResourceId: 5 };
  await open('/resources/r1/routines', {
    'GET api/resources/details/r1': () => resource(1, 'Kitchen'),
    'GET api/resources/a1/activitysigners': () => [resource(6, 'Britt')],
    'GET api/activitytypes/t1': () => [],
    'GET api/resourceroutines/r1': () => [{ ...routine(1, 'Open'), ...signed }],
  });
  const signer = await screen.findByLabelText<HTMLSelectElement>(/html.Signer/);
  await screen.findByText('Britt');
  expect(signer.value).toBe('');
});

it('makes an activity type and each of its statuses once, though one of them fails at first', async () => {
  isDown = true;
  const requests = await open('/settings/resource-types/t1/activity-types/create', {
    'GET api/resourcetypes/details/t1': () => type(1),
    'GET api/activitytypes/t1': () => [],
    'GET api/activitystatuses/y1': () => [],
    'POST api/activitytypes': () => ({ activityTypeId: 7, activityTypeGuid: 'y1', name: 'Drive', icon: 'fa-home' }),
    'POST api/activitystatuses': unlessDown((body) => ({
      ...keep(body),
      activityStatusId: 5,
      activityStatusGuid: 's5',
    })),
  });
  await userEvent.type(await screen.findByLabelText(/html.Name/), 'Drive');
  await press(/Add status/);
  await userEvent.type(screen.getAllByPlaceholderText(/html.Name/)[1]!, 'On the road');
  await press(/Save/);
  await screen.findByText(/Try again later/);
  isDown = false;
  await press(/Save/);
  await screen.findByText(/The activity type has been created/);
  expect(writes(requests)).toEqual([
    'POST planner/api/activitytypes',
    'POST planner/api/activitystatuses',
    'POST planner/api/activitystatuses',
  ]);
  expect(bodies.at(-1)).toMatchObject({ Name: 'On the road', ActivityTypeId: 7 });
});

it('tells the services that a group has lost its last member', async () => {
  const group = type(1, { type: 2 });
  const member = { resourceMemberId: 4, resourceId: 1, resourceMemberResourceId: 2 };
  await open('/resources/r1/properties', {
    'GET api/resources/details/r1': () => resource(1, 'Shift', { resourceType: group, resourceMembers: [member] }),
    'GET api/resourcetypes/a1': () => [group],
    'GET api/resources/a1': () => [resource(1, 'Shift'), resource(2, 'Astrid')],
    'PUT api/resources/r1': (body) => ({ ...keep(body), resourceGuid: 'r1' }),
  });
  await screen.findByText('Astrid');
  await press(/Remove/);
  await press(/Save/);
  await screen.findByText(/The resource has been saved/);
  expect(bodies).toEqual([expect.objectContaining({ ResourceMembers: [] })]);
});

it('shows resources of the first type when the one last looked at is gone, and begins a new one of it', async () => {
  localStorage.setItem('Planner_SelectedResourceType_a1', 'gone');
  await open('/resources', {
    'GET api/resourcetypes/a1': () => [type(1), type(2)],
    'GET api/resources/a1': () => [resource(1, 'Kitchen'), resource(2, 'Bus', { resourceTypeId: 2 })],
  });
  await screen.findByText('Kitchen');
  expect(screen.queryByText('Bus')).toBeNull();
  await press(/Type 2/);
  expect(screen.getByText('Bus')).toBeTruthy();
  expect(localStorage.getItem('Planner_SelectedResourceType_a1')).toBe('t2');
  localStorage.removeItem('Planner_SelectedResourceType_a1');
  await press(/New resource/);
  await screen.findByLabelText(/html.Name/);
  await screen.findByText('Type 1');
  expect(screen.queryByText('Type 2')).toBeNull();
});
