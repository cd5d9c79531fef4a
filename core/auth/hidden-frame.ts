import type { Popup } from './oidc-client';

const SILENT_TIMEOUT_MS = 10_000;

/** Asks the authorization server in a hidden frame. Its answer comes back to the small page `assets/oidc.html`. */
export const openInFrame: Popup = async (url, returnUri) => {
  const frame = document.createElement('iframe');
  frame.hidden = true;
  frame.src = url;
  const listening = new AbortController();
  try {
    return await new Promise<string>((resolve, reject) => {
      const receive = ({ source, origin, data }: MessageEvent) => {
        if (source === frame.contentWindow && origin === new URL(returnUri).origin) resolve(String(data));
      };
      addEventListener('message', receive, { signal: listening.signal });
      setTimeout(() => reject(new Error('Silent renewal timed out')), SILENT_TIMEOUT_MS);
      document.body.append(frame);
    });
  } finally {
    listening.abort();
    frame.remove();
  }
};
