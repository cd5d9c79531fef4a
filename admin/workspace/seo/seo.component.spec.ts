import { HttpErrorResponse } from '@angular/common/http';
import { screen } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { openWorkspace } from '../../testing/open-workspace';

it('takes the stored record when only the answer to the first save was lost', async () => {
  const made = { appletSEOId: 5, appletSEOGuid: 's5', appletId: 1, googleSiteVerificationCode: '' };
  let isMade = false;
  await openWorkspace('/applets/a1/seo', {
    plugins: [{ selector: 'seo' }],
    answers: {
      'GET api/appletseo/a1': () => (isMade ? made : null),
      'POST api/appletseo': () => {
        isMade = true;
        throw new HttpErrorResponse({ status: 409 });
      },
      'PUT api/appletseo/s5': (body) => ({ ...made, ...(JSON.parse(body) as object) }),
    },
  });
  await userEvent.type(await screen.findByRole('textbox', { name: /verification code/ }), 'abc{Enter}');
  await screen.findByText(/has been saved/);
});

it('makes the record with the first save, and changes it with the next', async () => {
  const bodies: string[] = [];
  const store = (body: string) => {
    bodies.push(body);
    const { GoogleSiteVerificationCode: googleSiteVerificationCode } = JSON.parse(body) as Record<string, string>;
    return { appletSEOId: 5, appletSEOGuid: 's5', appletId: 1, googleSiteVerificationCode };
  };
  await openWorkspace('/applets/a1/seo', {
    plugins: [{ selector: 'seo' }],
    answers: { 'GET api/appletseo/a1': () => null, 'POST api/appletseo': store, 'PUT api/appletseo/s5': store },
  });
  const code = await screen.findByRole('textbox', { name: /verification code/ });
  await userEvent.type(code, 'abc{Enter}');
  await screen.findByText(/has been saved/);
  await userEvent.clear(code);
  await userEvent.click(screen.getByRole('button', { name: /Save/ }));
  await expect
    .poll(() => bodies)
    .toEqual([
      '{"AppletSEOId":0,"AppletId":1,"GoogleSiteVerificationCode":"abc"}',
      '{"AppletSEOId":5,"AppletId":1,"GoogleSiteVerificationCode":"","appletSEOGuid":"s5"}',
    ]);
});
