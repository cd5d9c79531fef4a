import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { standInApi } from '@velko/core/testing/stand-in-api';
import { FormReportViewerComponent } from './form-report-viewer.component';

const midnight = new Date(2027, 4, 1);
const report = {
  appletObjectFormReportGuid: 'r1',
  name: 'So far',
  startDate: midnight.toISOString(),
  fields: [
    { appletObjectFormReportFieldGuid: 'x', appletObjectFormFieldId: 5, reportFieldType: 1, field: { name: 'Place' } },
    { appletObjectFormReportFieldGuid: 'y', appletObjectFormFieldId: 6, reportFieldType: 2, field: { name: 'Name' } },
  ],
};
const data = {
  fields: [
    {
      appletObjectFormFieldId: 5,
      data: [
        { startDate: midnight, endDate: null, values: [{ value: 'Quay', count: 3 }] },
        {
          startDate: null,
          endDate: midnight,
          values: [
            { value: 'Inside', count: 2 },
            { value: 'Quay', count: 1 },
          ],
        },
      ],
    },
  ],
};

it('counts two periods side by side, those that are asked for', async () => {
  const requests = standInApi({ 'GET api/appletobjectformreports/data/r1': () => data });
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const bindings = [inputBinding('report', () => report), inputBinding('allowChangeTimePeriod', () => true)];
  const fixture = TestBed.createComponent(FormReportViewerComponent, { bindings });
  await fixture.whenStable();
  const rows = screen.getAllByRole('row').map((row) => [...row.children].map(({ textContent }) => textContent));
  expect(rows).toEqual([
    ['', 'Quay', 'Inside'],
    ['5/1/27 - ', '3', '0'],
    [' - 5/1/27', '1', '2'],
  ]);
  screen.getByText(/No data found/);
  await userEvent.type((await screen.findAllByPlaceholderText(/No end date/))[1]!, '2027-05-01');
  await userEvent.click(screen.getByRole('button', { name: /Get data/ }));
  await expect.poll(() => requests.length).toBe(2);
  const start = `startDate=${midnight.toUTCString()}`;
  const end = start.replace('startDate', 'compareEndDate');
  expect(requests.map((request) => decodeURIComponent(request.split('?')[1]!))).toEqual([
    `${start}&endDate=&compareStartDate=&compareEndDate=`,
    `${start}&endDate=&compareStartDate=&${end}`,
  ]);
});

it('tells a period by the days for which it was set, also some hours further west', async () => {
  vi.stubEnv('TZ', 'America/New_York');
  const startDate = '2027-04-30T22:00:00.000Z'; // midnight in Stockholm
  const periods = [{ startDate, endDate: null, values: [{ value: 'Quay', count: 3 }] }];
  const counts = { fields: [{ appletObjectFormFieldId: 5, data: [...periods, ...periods] }] };
  const requests = standInApi({ 'GET api/appletobjectformreports/data/r1': () => counts });
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const bindings = [
    inputBinding('report', () => ({ ...report, startDate })),
    inputBinding('allowChangeTimePeriod', () => true),
  ];
  await TestBed.createComponent(FormReportViewerComponent, { bindings }).whenStable();
  expect(screen.getAllByRole('row')[1]!.textContent).toContain('5/1/27 - ');
  expect((await screen.findAllByPlaceholderText<HTMLInputElement>(/No start date/))[0]!.value).toBe('2027-05-01');
  expect(decodeURIComponent(requests[0]!)).toContain('startDate=Fri, 30 Apr 2027 22:00:00 GMT');
  vi.unstubAllEnvs();
});
