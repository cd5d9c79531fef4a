export type Language = 'en' | 'sv';
export const languageOf = (accepted = ''): Language => (accepted.startsWith('sv') ? 'sv' : 'en');

export const escape = (text = ''): string => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A page of the services' own. */
export const page = (title: string, body: string, language: Language): string => `<!doctype html>
<html lang="${language}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} · Velko</title>
<link rel="icon" href="/pictures/brand/Icon.svg">
<style>
  body { display: grid; min-height: 100vh; margin: 0; background: #f4f7f7; color: #16262d;
    font: 420 1rem/1.5 'Archivo Variable', system-ui, sans-serif; place-items: center; }
  main { box-sizing: border-box; width: min(27rem, 100%); padding: 2rem 1.5rem; }
  h1 { margin: 1.5rem 0 0.25rem; font-size: 1.75rem; font-weight: 660; letter-spacing: -0.012em; }
  p { margin: 0 0 1.5rem; color: #51636b; }
  ul { overflow: hidden; margin: 0 0 1.5rem; padding: 0; border: 1px solid #dce4e6; border-radius: 0.875rem;
    background: #fff; list-style: none; }
  li + li { border-top: 1px solid #dce4e6; }
  li a { display: flex; min-height: 4rem; align-items: center; padding: 0.5rem 1rem; color: #51636b;
    font-size: 0.8125rem; gap: 1rem; line-height: 1.35; text-decoration: none; }
  li a:hover { background: #f4f7f7; }
  li a:focus-visible { outline: 2px solid #0b6370; outline-offset: -2px; }
  b { display: block; color: #16262d; font-size: 1rem; font-weight: 600; }
  img, .letter { width: 2.75rem; height: 2.75rem; flex: none; border-radius: 50%; }
  .letter { display: grid; background: #e3f0f1; color: #0b6370; font-size: 1.125rem; font-weight: 600; place-items: center; }
  .cancel { color: #0b6370; font-weight: 600; text-decoration: none; }
</style>
<main><img src="/pictures/brand/Logo.svg" alt="Velko" style="width:auto;height:2.25rem;border-radius:0">${body}</main>
</html>`;
