import { DestroyRef, inject, signal, type Signal } from '@angular/core';
import { type Position, positionAt } from './map-marker';

export interface OwnPosition {
  /** The visitor wants to be followed; that says nothing of whether the device tells where they are. */
  readonly isOn: Signal<boolean>;
  readonly position: Signal<Position | null>;
  toggle(): void;
}

/** Asks the device once where it is. */
export const readPosition = (): Promise<Position> =>
  new Promise((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(
      ({ coords: { latitude, longitude } }) => resolve(positionAt(latitude, longitude)),
      reject,
      { timeout: 15_000 },
    );
  });

/** Where the device is, while the visitor wants it to be known and the screen is open. A refusal stays quiet. */
export function ownPosition(): OwnPosition {
  const isOn = signal(false);
  const position = signal<Position | null>(null);
  let watch: number | undefined;

  const stop = () => {
    if (watch !== undefined) navigator.geolocation.clearWatch(watch);
    watch = undefined;
    isOn.set(false);
    position.set(null);
  };
  const start = () => {
    isOn.set(true);
    watch = navigator.geolocation?.watchPosition(
      ({ coords: { latitude, longitude } }) => isOn() && position.set({ latitude, longitude }),
      () => {},
    );
  };
  inject(DestroyRef).onDestroy(stop);
  return { isOn, position, toggle: () => (isOn() ? stop() : start()) };
}
