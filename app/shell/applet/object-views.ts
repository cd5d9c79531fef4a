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
  isLoading: boolean,
): readonly ObjectView[] {
  const current = views.find((view) => !view.isLeaving);
  if (!url) return [];
  if (current?.url === url) return views;
  const id = (current?.id ?? 0) + 1;
  // The same view loads the next object, also in place of one that nobody has seen yet.
  if (current && (!isAnimated || isLoading)) return views.map((view) => (view === current ? { ...view, url } : view));
  const next = { id, url, isLeaving: false };
  return current ? [{ ...current, isLeaving: true }, next] : [next];
}
