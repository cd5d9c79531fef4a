import type { Environment } from '@velko/core/environment/environment';
import { type Dictionary, dictionaryOf } from '@velko/core/translation/language';
import type { Applet } from '@velko/records/applet';
import { domainAddress } from '@velko/records/applet-domain';
import { freshCover } from '../shell/pages/fresh-cover';
import { element } from './element';
import { drawFrame } from './frame';

/** The start page's own words: the build puts them here. */
declare const START_TEXTS: Record<Dictionary, Record<'Welcome to Velko' | 'Search', string>>;

/** The portal's start page: who looks for an applet may go on at once, but for the search, which rests. */
export function drawPortal(applets: readonly Applet[], { appUrl }: Environment): HTMLElement {
  const texts = START_TEXTS[dictionaryOf(navigator.language)];
  const field = element('div', { className: 'start-field' });
  field.innerHTML = `<h1></h1><form class="start-search" inert>
    <input class="form-control" type="search" /><button class="btn btn-primary"><i class="fa fa-search"></i></button></form>`;
  field.querySelector('h1')!.textContent = texts['Welcome to Velko'];
  field.querySelector('input')!.placeholder = texts.Search;
  const tiles = element('div', { className: 'start-applets' }, ...applets.map((applet) => drawApplet(applet, appUrl)));
  const start = element('start', {}, field, element('div', { className: 'app-page' }, tiles));
  const settings = { navigation: true, navigationLogoMenu: true, topnavbar: true };
  return element(
    'div',
    { className: 'app-frame' },
    drawFrame({ name: 'Velko', logotype: 'assets/Logo_white.png' }, settings, start),
  );
}

function drawApplet(applet: Applet, appUrl: string): HTMLElement {
  const { name, url, domain, coverImageLandscape: cover } = applet;
  const picture = cover
    ? element('img', { src: freshCover(cover), alt: name })
    : element('span', { className: 'initial', textContent: [...name][0] });
  if (!cover) Object.assign(picture.style, { background: applet.secondaryColor, color: applet.secondaryTextColor });
  const href = domain?.domain ? domainAddress(domain.domain, appUrl) : `#/${encodeURIComponent(url)}`;
  const label = element('p', { textContent: name });
  return element('article', { className: 'start-applet' }, element('a', { href }, picture), label);
}
