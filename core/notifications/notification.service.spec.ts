import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { screen, waitFor } from '@testing-library/dom';
import userEvent from '@testing-library/user-event';
import { DialogService } from '../dialogs/dialog.service';
import { openScreen } from '../testing/open-screen';
import { NotificationService } from './notification.service';
import { ToastHostComponent } from './toast-host.component';

describe('toasts', () => {
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'] }));
  afterEach(() => void vi.useRealTimers());

  it('tell how a change went: a success for a while, a failure until it is closed', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(ToastHostComponent);
    const notifications = TestBed.inject(NotificationService);
    const ofFirefox = { fileName: 'http://localhost/main.js' }; // the script's: each of its errors has one
    const failure = () => Promise.reject(Object.assign(new Error('403 Forbidden'), ofFirefox));

    expect(await notifications.report(Promise.resolve(), 'Saved')).toBe(true);
    expect(await notifications.report(failure(), 'Saved')).toBe(false);
    expect(await notifications.report(failure(), 'Saved')).toBe(false);
    fixture.detectChanges();
    expect(screen.getByText('Saved')).toBeTruthy();
    expect(screen.getAllByRole('alert').map(({ textContent }) => textContent.trim())).toEqual(['403 Forbidden']);

    vi.advanceTimersByTime(5000);
    fixture.detectChanges();
    expect(screen.queryByText('Saved')).toBeNull();
    screen.getByRole('button', { name: /Hide message/ }).click();
    fixture.detectChanges();
    expect(screen.queryByRole('alert')).toBeNull();
  });

  it.each([
    'Failed to fetch dynamically imported module: https://example.com/chunk-3AD6.js',
    'error loading dynamically imported module: https://example.com/chunk-3AD6.js',
    'Importing a module script failed.',
    "'text/html' is not a valid JavaScript MIME type.",
  ])('tell of a broken line, not of the program: %s', async (message) => {
    const notifications = TestBed.inject(NotificationService);
    notifications.toastrError(new TypeError(message));
    await waitFor(() =>
      expect(notifications.toasts()).toMatchObject([{ text: 'api.service.ts.No contact with the server' }]),
    );
  });
});

@Component({ selector: 'page-one', template: '<button (click)="onAsk()">Ask</button>' })
class PageComponent {
  private readonly dialogs = inject(DialogService);
  protected onAsk(): void {
    void this.dialogs.confirm({ title: 'Sure?' });
  }
}

describe('toasts of a page', () => {
  const notifications = () => TestBed.inject(NotificationService);
  const routes = ['one', 'two'].map((path) => ({ path, component: PageComponent }));
  beforeEach(() => openScreen('/one', routes, {}));

  it('go with it when it is left, but for the one that sends the member away', async () => {
    vi.spyOn(Date, 'now').mockReturnValueOnce(Date.now() - 5000);
    notifications().toastrError('The name is taken');
    notifications().toastrError('This page is closed');
    await TestBed.inject(Router).navigate(['/two']);
    expect(
      notifications()
        .toasts()
        .map(({ text }) => text),
    ).toEqual(['This page is closed']);
  });

  it('can be heard and pressed while a dialog is open', async () => {
    await userEvent.click(screen.getByRole('button', { name: 'Ask' }));
    const dialog = await screen.findByRole('dialog');
    notifications().toastrError('The sign-in has ended');
    expect(dialog.contains(await screen.findByRole('alert'))).toBe(true);
    await userEvent.click(screen.getByRole('button', { name: /Cancel/ }));
    await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
    expect(screen.getByRole('alert').textContent).toContain('The sign-in has ended');
  });
});
