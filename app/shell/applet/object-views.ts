/** One object on screen. While an animated applet changes objects there are two: one comes in, one goes out. */
export interface ObjectView {
  readonly id: number;
  readonly url: string;
  readonly isLeaving: boolean;
}

/** The views after a step to another object, or to none. */
export function showObject(
  url: string | undefined,
  isAnimated: boolean,
  views: readonly ObjectView[],
): readonly ObjectView[] {
  const current = views.find((view) => !view.isLeaving);
  if (!url) return [];
  if (current?.url === url) return views;
  const id = (current?.id ?? 0) + 1;
  if (!isAnimated) return [{ id: current?.id ?? id, url, isLeaving: false }]; // the same view loads the next object
  const next = { id, url, isLeaving: false };
  return current ? [{ ...current, isLeaving: true }, next] : [next];
}
