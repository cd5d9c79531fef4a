import { type AppletObject, type AppletObjectWidget, widgetsIn } from '@velko/records/applet-object';
import { objectLayout, readSettings } from '@velko/records/layout-template';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import { element } from './element';
import { richText } from './rich-text';

/** An object with its texts, from the first widget up to one that shows something else; without any, nothing. */
export function drawObject(object: AppletObject, texts: readonly AppletObjectText[]): HTMLElement | undefined {
  const layout = Number(objectLayout(object.layoutTemplate).layout);
  const view = element(`template${layout}`, { className: `template template${layout} ${object.class ?? ''}` });
  view.setAttribute('style', object.style ?? '');
  let isOver = false;
  for (let number = 1; number <= layout; number++) {
    const container = element('div', { id: `Container${number}`, className: 'template-container' });
    view.append(element('div', {}, container));
    for (const widget of widgetsIn(container.id, object.widgets)) {
      const drawn: HTMLElement | undefined = isOver ? undefined : drawText(widget, texts);
      // The rest needs its room: in a template with columns it would change where the texts stand.
      if (!isOver) container.append(drawn ?? element('div', { className: 'first-page-rest' }, new Text('…')));
      isOver ||= !drawn;
    }
  }
  return view.querySelector('.text')
    ? element('applet-object-detail', { className: 'object-detail' }, view)
    : undefined;
}

function drawText({ id, settings, style, widget }: AppletObjectWidget, texts: readonly AppletObjectText[]) {
  const { collapsedHeight, textName } = readSettings(settings);
  const text = texts.find(({ name }) => name === textName);
  if (widget?.selector !== 'text-widget' || collapsedHeight || !text) return undefined;
  const section = richText(text.content);
  if (!section) return undefined;
  const block = element('div', {}, section);
  block.setAttribute('style', style ?? '');
  return element('text', { id: id ?? '' }, block);
}
