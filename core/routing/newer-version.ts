/** Whether a part of the program could not be downloaded. Browsers tell it in words of their own, which name the file. */
export const isMissingPart = (failure: unknown): boolean =>
  /dynamically imported module|module script/.test(String(failure));

/** Whether the server has another version by now than the one that runs here, whose parts are gone: its page names other code. */
export async function hasNewerVersion(): Promise<boolean> {
  const code = document.querySelector('script[src^="main"]')?.getAttribute('src');
  if (!code) return false;
  try {
    const page = await fetch(document.baseURI, { cache: 'no-store' });
    return page.ok && !(await page.text()).includes(code);
  } catch {
    return false;
  }
}
