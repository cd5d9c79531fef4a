import { languageOf } from '@velko/core/translation/language';
import type { Applet } from '@velko/records/applet';
import { appletLayout } from '@velko/viewer/session/applet-layout';
import { colorVariables } from '@velko/viewer/styles/applet-look';
import { element, styleSheet } from './element';
import { drawFrame } from './frame';
import { drawObject } from './object';
import type { ReadPage } from './reads';

/** Templates with narrow or wide letters. */
const WIDE_LETTERS = /[56]$/;

/** The beginning of a page in its applet's look. */
export function drawPage({ channel, applet, object, texts }: ReadPage): HTMLElement | undefined {
  const { settings } = appletLayout(applet, channel);
  const template = /^applet[1-7](?=\.css$)/.exec(settings.cssFile ?? 'applet1.css')?.[0];
  const content = object ? drawObject(object, texts) : drawCover(applet);
  if (!template || !content) return undefined;
  if (WIDE_LETTERS.test(template)) document.head.append(styleSheet('assets/templates/applet/wide-letters.css'));
  const className = `app-frame applet-loaded ${channel} ${template}`;
  const view = element('velko-applet', {}, element('div', { id: 'applet' }, content));
  const ownRules = element('style', { textContent: `${object?.css ?? ''}\n${applet.css ?? ''}` });
  const page = element('div', { className }, ownRules, drawFrame(applet, settings, view));
  page.lang = languageOf(applet.language);
  for (const [name, value] of Object.entries(colorVariables(applet))) page.style.setProperty(name, value);
  return page;
}

function drawCover({ coverImageLandscape, coverImagePortrait }: Applet): HTMLElement | undefined {
  const pictures = [
    element('img', { className: 'landscape', src: coverImageLandscape ?? '', alt: '' }),
    element('img', { className: 'portrait hidden', src: coverImagePortrait ?? '', alt: '' }),
  ].filter((picture) => picture.getAttribute('src'));
  return pictures.length ? element('div', { className: 'cover-image' }, element('div', {}, ...pictures)) : undefined;
}
