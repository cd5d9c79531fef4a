/** Parts of the page that are still to be drawn. */
const next = new Set<() => void>();
const later = new Set<() => void>();
let isDrawing = false;

/**
 * Draws a part of the page in a frame of its own, after those that have asked before: several at once, each of them
 * small, would hold up a phone. What it answers takes the part back.
 */
export const inTurn = (draw: () => void): (() => void) => wait(next, draw);
/** Draws what nobody sees yet: while no other part waits. */
export const afterOthers = (draw: () => void): (() => void) => wait(later, draw);

function wait(queue: Set<() => void>, draw: () => void): () => void {
  queue.add(draw);
  if (!isDrawing) requestAnimationFrame(drawNext);
  isDrawing = true;
  return () => queue.delete(draw);
}

function drawNext(): void {
  const parts = next.size ? [...next].slice(0, 1) : [...later];
  isDrawing = parts.length > 0;
  try {
    for (const draw of parts) {
      next.delete(draw);
      later.delete(draw);
      draw();
    }
  } finally {
    // Asked for last: what the parts have changed is drawn before the next ones come.
    if (isDrawing) requestAnimationFrame(drawNext);
  }
}
