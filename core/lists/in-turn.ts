/*
 * A page may hold many widgets, each with its thousand records. Drawn as their answers come, or from a single queue, nine of them
 * let a phone stand still half as long again.
 */
type Draw = () => void;
/** What is still to be drawn: widgets and their answers, then more of what one sees, then what nobody sees yet. */
const widgets = new Set<Draw>();
const next = new Set<Draw>();
const later = new Set<Draw>();
/** Wait until no widget does. */
const requests = new Set<Draw>();
let isDrawing = false;

/**
 * Draws a part of the page in a frame of its own, after those that have asked before: several at once, each of them
 * small, would hold up a phone. What it answers takes the part back.
 */
export const inTurn = (draw: Draw): Draw => wait(next, draw);
/** Draws what nobody sees yet, or does what nobody waits for: while no other part waits. */
export const afterOthers = (draw: Draw): Draw => wait(later, draw);
/** Draws a widget before all else. */
export const widgetInTurn = (draw: Draw): Draw => wait(widgets, draw);

/**
 * Reads what a part of the page shows. All that is asked for while others are drawn leaves together afterwards, and of the
 * answers that arrive at once each has its turn.
 */
export async function answerInTurn<T>(read: () => Promise<T>): Promise<T> {
  // A hidden page has no frames, and nobody to wait for.
  if (isDrawing && !document.hidden) await new Promise<void>((resolve) => requests.add(resolve));
  const answer = await read();
  if (!isDrawing) start();
  else if (!document.hidden) await new Promise<void>(widgetInTurn);
  return answer;
}

function wait(queue: Set<Draw>, draw: Draw): Draw {
  queue.add(draw);
  if (!isDrawing) start();
  return () => queue.delete(draw);
}

function start(): void {
  isDrawing = true;
  // Not at once: an answer takes a few steps to the page, and what it changes is drawn before the next parts come.
  setTimeout(() => requestAnimationFrame(drawNext));
}
function drawNext(): void {
  const queue = [widgets, next, later].find(({ size }) => size);
  isDrawing = !!queue;
  try {
    // A few widgets or lists together: one by one, the whole page would be laid out anew for each of them.
    if (queue) run(queue, queue === next ? 1 : 3);
  } finally {
    if (isDrawing) start();
    if (queue !== widgets) run(requests);
  }
}
function run(queue: Set<Draw>, count = queue.size): void {
  for (const draw of [...queue].slice(0, count)) {
    queue.delete(draw);
    draw();
  }
}
