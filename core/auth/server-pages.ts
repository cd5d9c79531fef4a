import type { Popup } from './oidc-client';

const SILENT_TIMEOUT_MS = 10_000;
const CLOSED_INTERVAL_MS = 300;

/** Asks the authorization server in a hidden frame. */
export const openInFrame: Popup = async (url, returnUri) => {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.src = url;
  document.body.append(frame);
  const listening = new AbortController();
  const timeout = new Promise<never>((_, reject) =>
    setTimeout(() => reject(new Error('Silent renewal timed out')), SILENT_TIMEOUT_MS),
  );
  try {
    return await Promise.race([answerFrom(frame.contentWindow, returnUri, listening.signal), timeout]);
  } finally {
    listening.abort();
    frame.remove();
  }
};

/** Some browsers open none, those inside other apps above all. */
export class NoWindow extends Error {}

/** Shows the server's pages in a window over this page. It opens at once: browsers open none but during a click. */
export function openWindow(): Popup {
  const opened = open('', '_blank', 'popup,width=480,height=720');
  return async (url, returnUri) => {
    if (!opened)
      throw new NoWindow(
        'sign-in-keeper.service.ts.Your browser opened no window. Allow windows for this page and try again.',
      );
    opened.location.replace(url);
    const listening = new AbortController();
    let timer: ReturnType<typeof setInterval> | undefined;
    const closed = new Promise<null>((resolve) => {
      timer = setInterval(() => opened.closed && resolve(null), CLOSED_INTERVAL_MS); // nothing tells when it closes
    });
    try {
      return await Promise.race([answerFrom(opened, returnUri, listening.signal), closed]);
    } finally {
      listening.abort();
      clearInterval(timer);
      opened.close();
    }
  };
}

/** The server's answer comes back to the small page `assets/oidc.html`, which hands it on. */
function answerFrom(page: Window | null, returnUri: string, signal: AbortSignal): Promise<string> {
  const { origin } = new URL(returnUri);
  return new Promise((resolve) => {
    const receive = (message: MessageEvent) => {
      if (message.source === page && message.origin === origin) resolve(String(message.data));
    };
    addEventListener('message', receive, { signal });
  });
}
