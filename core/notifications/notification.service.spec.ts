import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { screen } from '@testing-library/dom';
import { NotificationService } from './notification.service';
import { ToastHostComponent } from './toast-host.component';

describe('toasts', () => {
  beforeEach(() => void vi.useFakeTimers({ toFake: ['setTimeout'] }));
  afterEach(() => void vi.useRealTimers());

  it('tell how a change went: a success for a while, a failure until it is closed', async () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(ToastHostComponent);
    const notifications = TestBed.inject(NotificationService);
    const failure = () => Promise.reject(new Error('403 Forbidden'));

    expect(await notifications.report(Promise.resolve(), 'Saved')).toBe(true);
    expect(await notifications.report(failure(), 'Saved')).toBe(false);
    expect(await notifications.report(failure(), 'Saved')).toBe(false);
    fixture.detectChanges();
    expect(screen.getByText('Saved')).toBeTruthy();
    expect(screen.getAllByRole('alert')).toHaveLength(1);

    vi.advanceTimersByTime(5000);
    fixture.detectChanges();
    expect(screen.queryByText('Saved')).toBeNull();
    screen.getByRole('button', { name: /Close/ }).click();
    fixture.detectChanges();
    expect(screen.queryByRole('alert')).toBeNull();
  });
});
