// The first page in a blink. Whoever scans a code reads it before the program has been downloaded: the build writes
// this room into `index.html`, where it runs before everything else.
//
//   asked-page.ts   which applet and object the address names
//   reads.ts        asks for them at once; the program takes the answers over
//   drawing.ts      draws the page's beginning, with the elements and styles that the program will use
//   portal.ts       the same for the start page, which shows all applets
//   rich-text.ts    stored texts, made safe
//   hand-over.ts    the program starts unseen behind the page, and takes its place once it shows as much
//
// It draws what it knows, from the top up to the first thing that it doesn't. Whatever goes wrong, it draws nothing or
// goes away, and the program shows the page by itself.
import { addObjectBase } from '@velko/viewer/styles/applet-sheets';
import { environment } from '../settings';
import { askedPage, isPortal } from './asked-page';
import { drawPage } from './drawing';
import { element, styleSheet } from './element';
import { handOver } from './hand-over';
import { keepInPlace } from './object';
import { drawPortal } from './portal';
import { readPage, readPortal } from './reads';

/** The address of a stylesheet with all templates: the build puts it here. */
declare const TEMPLATE_STYLES: string;

async function showFirstPage(host: HTMLElement): Promise<void> {
  if (environment.environment === 'phone') return;
  const asked = askedPage(environment.appUrl);
  if (!asked) return isPortal(environment.appUrl) ? showPortal(host) : undefined;
  addEventListener('hashchange', () => host.remove(), { once: true }); // it is left before the program is there
  const answers = readPage(asked, environment);
  const templates = styleSheet(TEMPLATE_STYLES);
  const areLoaded = new Promise((onload, onerror) => Object.assign(templates, { onload, onerror }));
  host.append(templates);
  document.documentElement.append(host);
  // It belongs after the program's own styles, which the browser reads about once this script is done.
  while (!document.body) await new Promise((resolve) => setTimeout(resolve));
  const base = addObjectBase();
  const page = drawPage(await answers);
  await Promise.all([areLoaded, base]);
  if (!page) return host.remove();
  show(host, page);
}

/** It wears the program's own styles, which the browser has read before it draws anything. */
async function showPortal(host: HTMLElement): Promise<void> {
  addEventListener('hashchange', () => host.remove(), { once: true });
  const applets = await readPortal(environment);
  while (document.readyState === 'loading') await new Promise((resolve) => setTimeout(resolve));
  document.documentElement.append(host);
  show(host, drawPortal(applets, environment));
}

function show(host: HTMLElement, page: HTMLElement): void {
  const isLate = !host.isConnected || document.querySelector('basic'); // the program may be quicker
  if (isLate) return host.remove();
  host.append(page);
  keepInPlace(page);
  handOver(host, page);
}

const host = element('div', { id: 'first-page' });
showFirstPage(host).catch(() => host.remove());
