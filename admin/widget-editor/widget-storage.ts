import { inject, Injectable, signal } from '@angular/core';
import { untilGone } from '@velko/core/api/until-gone';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { savedRows } from '@velko/core/panes/saved-rows';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import { widgets as kinds } from '../widgets';
import { AppletObjectTextService } from './applet-object-text.service';
import { AppletObjectWidgetService } from './applet-object-widget.service';
import type { PlacedWidget } from './placed-widgets';

const isText = ({ widget }: AppletObjectWidget) => widget?.selector === 'text-widget';
/** What the member has typed into a text widget. */
const typedText = (widget: AppletObjectWidget) =>
  isText(widget) ? (readSettings(widget.settings)['text'] as AppletObjectText | undefined) : undefined;

const textNameOf = ({ settings, appletObjectWidgetGuid }: AppletObjectWidget) =>
  String(readSettings(settings)['textName'] || `Text_${appletObjectWidgetGuid}`);

function storedSettings(widget: AppletObjectWidget): object {
  const settings = readSettings(widget.settings);
  if (isText(widget)) {
    const { loadingText, loaderType, collapsedHeight } = settings;
    return { textName: textNameOf(widget), loadingText, loaderType, collapsedHeight };
  }
  const previewKeys = kinds[widget.widget?.selector ?? '']?.previewKeys ?? [];
  return Object.fromEntries(Object.entries(settings).filter(([key]) => !previewKeys.includes(key)));
}
function toBody(widget: AppletObjectWidget) {
  const { appletObjectWidgetId, appletObjectWidgetGuid, appletObjectId, widgetId, targetContainer, sortOrder } = widget;
  const place = { appletObjectId, widgetId, targetContainer, sortOrder };
  const [style, id] = [widget.style || null, widget.id || null];
  const settings = JSON.stringify(storedSettings(widget));
  return { appletObjectWidgetId, appletObjectWidgetGuid, ...place, style, id, settings };
}

/** The object's placed widgets, saved with one request each; a text before the widget that shows it. */
@Injectable()
export class WidgetStorage {
  private readonly objectService = inject(AppletObjectService);
  private readonly textService = inject(AppletObjectTextService);
  private readonly widgetService = inject(AppletObjectWidgetService);

  private readonly object = signal<AppletObject | undefined>(undefined);
  private readonly texts = new Map<string, AppletObjectText>();
  /** Widgets whose new text was sent. Only the answer may have been lost. */
  private readonly triedTexts = new Set<string>();

  readonly widgets = savedRows<'appletObjectWidget', PlacedWidget>({
    kind: 'appletObjectWidget',
    record: () => this.object()?.appletObjectGuid,
    stored: () => this.object()?.widgets ?? [],
    content: (widget) => [toBody(widget), typedText(widget)?.content],
    add: async (widget) => {
      await this.saveText(widget);
      return this.widgetService.post(toBody(widget));
    },
    change: async (widget) => {
      await this.saveText(widget);
      await this.widgetService.put(toBody(widget));
    },
    remove: async (widget) => {
      const text = isText(widget) && (await this.findText(widget));
      if (text) await untilGone(this.textService.delete(text));
      await this.widgetService.delete(widget);
    },
    read: async () => {
      const object = await this.objectService.get(this.object()!.appletObjectGuid, 'Widgets.Widget');
      return object?.widgets ?? [];
    },
  });

  /** Begins with an object as it was read. */
  open(object: AppletObject): void {
    this.texts.clear();
    this.triedTexts.clear();
    this.object.set(object);
  }

  private async saveText(widget: AppletObjectWidget): Promise<void> {
    const typed = typedText(widget);
    if (!typed) return;
    const { appletObjectId, appletObjectWidgetGuid: guid } = widget;
    const stored = this.texts.get(guid) ?? (this.triedTexts.has(guid) ? await this.findText(widget) : undefined);
    const { content } = typed;
    if (stored?.content === content) return;
    const name = textNameOf(widget);
    const text = { ...typed, ...stored, appletObjectId, name, content };
    if (!text.appletObjectTextId) this.triedTexts.add(guid);
    this.texts.set(guid, { ...text, ...(await this.textService.save(text)) });
  }
  private async findText(widget: AppletObjectWidget): Promise<AppletObjectText | undefined> {
    const texts = await this.textService.getAll(this.object()!.appletObjectGuid);
    return texts.find(({ name }) => name === textNameOf(widget));
  }
}
