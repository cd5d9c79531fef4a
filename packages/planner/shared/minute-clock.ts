import { DestroyRef, inject, type Signal, signal } from '@angular/core';

const MINUTE = 60_000;

/** The time, told anew with each full minute: activities end then, also in a list that nobody touches. */
export function minuteClock(): Signal<number> {
  const now = signal(Date.now());
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    timer = setTimeout(
      () => {
        now.set(Date.now());
        wait();
      },
      MINUTE - (Date.now() % MINUTE),
    );
  };
  wait();
  inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  return now.asReadonly();
}
