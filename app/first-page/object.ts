import { type AppletObject, type AppletObjectWidget, widgetsIn } from '@velko/records/applet-object';
import { objectLayout, readSettings } from '@velko/records/layout-template';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import { element } from './element';
import { richText } from './rich-text';

/** An object with its texts, from the first widget up to one that shows something else. */
export function drawObject(object: AppletObject, texts: readonly AppletObjectText[]): HTMLElement {
  const layout = Number(objectLayout(object.layoutTemplate).layout);
  const view = element(`template${layout}`, { className: `template template${layout} ${object.class ?? ''}` });
  view.setAttribute('style', object.style ?? '');
  let isOver = false;
  for (let number = 1; number <= layout; number++) {
    const container = element('div', { id: `Container${number}`, className: 'template-container' });
    view.append(element('div', {}, container));
    for (const widget of widgetsIn(container.id, object.widgets)) {
      const drawn: HTMLElement | undefined = isOver ? undefined : drawText(widget, texts);
      if (!isOver) container.append(drawn ?? drawRest());
      isOver ||= !drawn;
    }
  }
  const detail = element('applet-object-detail', { className: 'object-detail' }, view);
  detail.style.backgroundColor = view.style.backgroundColor;
  // With nothing to read yet, the page says that it is on its way.
  if (!view.querySelector('.text')) detail.ariaBusy = 'true';
  return detail;
}

/** Takes the room of what is still to come. */
const drawRest = () => element('div', { className: 'first-page-rest' }, new Text('…'));

/**
 * Where a container has columns, what is still to come changes how its texts are shared out between them: only the first
 * one keeps its place. To be called once the page stands.
 */
export function keepInPlace(page: HTMLElement): void {
  for (const container of page.querySelectorAll('.template-container')) {
    if (getComputedStyle(container).columnCount === 'auto') continue;
    const widgets = [...container.children];
    const first = widgets.findIndex((widget) => widget.textContent.trim());
    for (const widget of widgets.slice(first + 1)) widget.remove();
    if (widgets.length > first + 1) container.append(drawRest());
  }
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
