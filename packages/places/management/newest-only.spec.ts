import { waitFor } from '@testing-library/dom';
import { TestBed } from '@angular/core/testing';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { newestOnly } from './newest-only';

/** The browser asks before the page is closed. */
function asksOnClosing(): boolean {
  const closing = new Event('beforeunload', { cancelable: true });
  window.dispatchEvent(closing);
  return closing.defaultPrevented;
}

it('sends one state at a time, then the newest, and one that failed when the member tries again', async () => {
  const sent: number[] = [];
  const answers: PromiseWithResolvers<void>[] = [];
  const send = TestBed.runInInjectionContext(() =>
    newestOnly((state: number) => {
      sent.push(state);
      answers.push(Promise.withResolvers());
      return answers.at(-1)!.promise;
    }),
  );
  const done = send(1);
  void send(2);
  void send(3);
  expect(sent).toEqual([1]);
  answers[0]!.resolve();
  await waitFor(() => expect(sent).toEqual([1, 3]));
  answers[1]!.reject(new Error('503'));
  await done;
  expect(asksOnClosing()).toBe(true);
  const [again] = TestBed.inject(NotificationService).toasts()[0]!.answers!;
  again!.choose();
  expect(sent).toEqual([1, 3, 3]);
  answers[2]!.resolve();
  await waitFor(() => expect(asksOnClosing()).toBe(false));
  expect(TestBed.inject(NotificationService).toasts()).toEqual([]);
});
