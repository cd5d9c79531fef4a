import { createHash, randomBytes } from 'node:crypto';

/** What an answer to a sign-in tells of the browser's session here, so that a page can later ask whether it still holds. */
export function sessionState(clientId: string, redirectUri: string, browserState: string): string {
  const salt = randomBytes(8).toString('hex');
  const text = [clientId, new URL(redirectUri).origin, browserState, salt].join(' ');
  return `${createHash('sha256').update(text).digest('hex')}.${salt}`;
}

/**
 * The page that the programs keep in a hidden frame and ask "<client id> <session state>". The cookie holds the state of
 * the browser's session; without it (a browser that keeps cookies from frames) nothing can be said.
 */
export const sessionCheckPage = (cookie: string): string => `<!doctype html>
<title>Velko</title>
<script>
  addEventListener('message', async ({ data, source, origin }) => {
    const [clientId, state = ''] = String(data).split(' ');
    const salt = state.split('.')[1];
    const now = new RegExp('(?:^|; )${cookie}=([^;]+)').exec(document.cookie)?.[1];
    if (!salt || !now) return source.postMessage('error', origin);
    const text = new TextEncoder().encode([clientId, origin, now, salt].join(' '));
    const bytes = new Uint8Array(await crypto.subtle.digest('SHA-256', text));
    const hash = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
    source.postMessage(state === hash + '.' + salt ? 'unchanged' : 'changed', origin);
  });
</script>`;
