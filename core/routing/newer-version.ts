import { sessionStore } from '../storage/browser-store';

/** Whether a part of the program could not be downloaded. Browsers tell it in words of their own, which name the file. */
export const isMissingPart = (failure: unknown): boolean =>
  /dynamically imported module|module script|JavaScript MIME type/.test(String(failure));

const runningCode = () => document.querySelector('script[src^="main"]')?.getAttribute('src');

/** Whether the server has another version by now than the one that runs here, whose parts are gone: its page names other code. */
export async function hasNewerVersion(): Promise<boolean> {
  const code = runningCode();
  if (!code) return false;
  try {
    const page = await fetch(document.baseURI, { cache: 'no-store' });
    return page.ok && !(await page.text()).includes(code);
  } catch {
    return false;
  }
}

/**
 * Whether the page is to be opened again in another version. Each is left once: of two that are served side by side,
 * neither has the parts of the other.
 */
export async function leavesForNewerVersion(): Promise<boolean> {
  const code = runningCode();
  if (!code || sessionStore.getItem(code) || !(await hasNewerVersion())) return false;
  sessionStore.setItem(code, 'left');
  return !sessionStore.isRefused; // nobody would know it again
}
