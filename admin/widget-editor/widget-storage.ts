import { inject, Injectable, signal } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiFailure } from '@velko/core/api/api-failure';
import { ApiService } from '@velko/core/api/api.service';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import { widgets as kinds } from '../widgets';

/** A placed widget that the backend holds; without an id only perhaps: no answer has said so. */
interface Stored {
  readonly id: number;
  readonly widget: AppletObjectWidget;
  readonly content: string;
}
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
function toBody(widget: AppletObjectWidget, appletObjectWidgetId: number) {
  const { appletObjectWidgetGuid, appletObjectId, widgetId, targetContainer, sortOrder } = widget;
  const place = { appletObjectId, widgetId, targetContainer, sortOrder };
  const [style, id] = [widget.style || null, widget.id || null];
  const settings = JSON.stringify(storedSettings(widget));
  return { appletObjectWidgetId, appletObjectWidgetGuid, ...place, style, id, settings };
}

/** All of a widget that is stored, as one text. Records are never changed in place: each is read once. */
const contents = new WeakMap<AppletObjectWidget, string>();
function contentOf(widget: AppletObjectWidget): string {
  let content = contents.get(widget);
  if (!content) {
    content = JSON.stringify([toBody(widget, 0), typedText(widget)?.content]);
    contents.set(widget, content);
  }
  return content;
}

/** What the backend holds of an object's placed widgets, and the requests that bring it up to date. */
@Injectable()
export class WidgetStorage {
  private readonly api = inject(ApiService);
  private readonly stored = signal<ReadonlyMap<string, Stored>>(new Map());
  private readonly texts = new Map<string, AppletObjectText>();
  private objectGuid = '';

  /** Begins with an object as it was read. */
  open({ appletObjectGuid, widgets }: AppletObject): void {
    const entries = (widgets ?? []).map((widget) => [widget.appletObjectWidgetGuid, toStored(widget)] as const);
    this.stored.set(new Map(entries));
    this.texts.clear();
    this.objectGuid = appletObjectGuid;
  }

  /** The widgets that the backend doesn't hold as they are now. */
  changed(widgets: readonly AppletObjectWidget[]): AppletObjectWidget[] {
    const stored = this.stored();
    return widgets.filter((widget) => stored.get(widget.appletObjectWidgetGuid)?.content !== contentOf(widget));
  }
  /** Those that the backend still holds although they have left the object. */
  removed(widgets: readonly AppletObjectWidget[]): AppletObjectWidget[] {
    const guids = new Set(widgets.map(({ appletObjectWidgetGuid }) => appletObjectWidgetGuid));
    return [...this.stored().values()]
      .map(({ widget }) => widget)
      .filter((widget) => !guids.has(widget.appletObjectWidgetGuid));
  }

  /** Stores a widget, a text before the widget that shows it. */
  async save(widget: AppletObjectWidget): Promise<void> {
    const guid = widget.appletObjectWidgetGuid;
    const before = this.stored().get(guid);
    if (!before) this.keep({ id: 0, widget, content: '' });
    else if (!before.id) await this.findMade(widget);
    const text = typedText(widget);
    if (text) await this.saveText(widget, text);
    const id = this.stored().get(guid)!.id;
    const body = toBody(widget, id);
    if (id) await this.api.put(address`api/appletobjectwidgets/${guid}`, body);
    const answer = id ? body : await this.api.post<AppletObjectWidget>('api/appletobjectwidgets', body);
    this.keep({ ...toStored(widget), id: answer.appletObjectWidgetId });
  }

  async delete(widget: AppletObjectWidget): Promise<void> {
    const guid = widget.appletObjectWidgetGuid;
    if (isText(widget)) {
      const text = await this.findText(widget);
      if (text) await this.deleteRecord(address`api/appletobjecttexts/${text.appletObjectTextGuid}`);
    }
    await this.deleteRecord(address`api/appletobjectwidgets/${guid}`);
    this.stored.update((all) => new Map([...all].filter(([each]) => each !== guid)));
  }

  private keep(stored: Stored): void {
    this.stored.update((all) => new Map(all).set(stored.widget.appletObjectWidgetGuid, stored));
  }
  /** An earlier try to add this widget failed. Only its answer may have been lost: nothing is made twice. */
  private async findMade(widget: AppletObjectWidget): Promise<void> {
    const guid = widget.appletObjectWidgetGuid;
    const path = address`api/appletobjects/details/${this.objectGuid}` + query({ includes: 'Widgets.Widget' });
    const { widgets } = await this.api.get<AppletObject>(path);
    const made = widgets?.find(({ appletObjectWidgetGuid }) => appletObjectWidgetGuid === guid);
    if (made) this.keep({ id: made.appletObjectWidgetId, widget, content: '' });
    const text = isText(widget) && !this.texts.has(guid) && (await this.findText(widget));
    if (text) this.texts.set(guid, text);
  }
  private async saveText(widget: AppletObjectWidget, { content, ...typed }: AppletObjectText): Promise<void> {
    const guid = widget.appletObjectWidgetGuid;
    const stored = this.texts.get(guid);
    if (stored?.content === content) return;
    const { appletObjectId } = widget;
    const name = textNameOf(widget);
    const text = { ...typed, ...stored, appletObjectId, name, content };
    if (text.appletObjectTextId) {
      await this.api.put(address`api/appletobjecttexts/${text.appletObjectTextGuid}`, text);
      this.texts.set(guid, text);
    } else {
      const body = { appletObjectTextId: 0, appletObjectId, name, content };
      this.texts.set(guid, { ...text, ...(await this.api.post<AppletObjectText>('api/appletobjecttexts', body)) });
    }
  }
  private async findText(widget: AppletObjectWidget): Promise<AppletObjectText | undefined> {
    const texts = await this.api.get<AppletObjectText[]>(address`api/appletobjecttexts/${this.objectGuid}`);
    return texts.find(({ name }) => name === textNameOf(widget));
  }
  /** What is gone already needs no deleting: the answer to an earlier try may have been lost. */
  private async deleteRecord(path: string): Promise<void> {
    try {
      await this.api.delete(path);
    } catch (failure) {
      if (!(failure instanceof ApiFailure && failure.status === 404)) throw failure;
    }
  }
}

const toStored = (widget: AppletObjectWidget): Stored => ({
  id: widget.appletObjectWidgetId,
  widget,
  content: contentOf(widget),
});
