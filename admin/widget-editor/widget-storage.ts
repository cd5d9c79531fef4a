import { inject, Injectable, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { untilGone } from '@velko/core/api/until-gone';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { PlainTextPipe } from '@velko/core/markup/plain-text.pipe';
import { mergedFields } from '@velko/core/panes/merged';
import { savedRows } from '@velko/core/panes/saved-rows';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import { widgets as kinds } from '../widgets';
import { AppletObjectTextService } from './applet-object-text.service';
import { AppletObjectWidgetService } from './applet-object-widget.service';
import type { PlacedWidget } from './placed-widgets';
import { mergedStyle } from './style-text';
import { asStored, isTyped, type WrittenText } from './written-text';

const isText = ({ widget }: AppletObjectWidget) => widget?.selector === 'text-widget';
/** What the member has typed into a text widget and not saved. */
function typedText(widget: AppletObjectWidget): WrittenText | undefined {
  const text = isText(widget) ? (readSettings(widget.settings)['text'] as WrittenText | undefined) : undefined;
  return isTyped(text) ? text : undefined;
}

const textNameOf = ({ settings, appletObjectWidgetGuid }: AppletObjectWidget) =>
  String(readSettings(settings)['textName'] || `Text_${appletObjectWidgetGuid}`);
const withText = <W extends AppletObjectWidget>(widget: W, text: WrittenText): W => ({
  ...widget,
  settings: { ...readSettings(widget.settings), textName: textNameOf(widget), text },
});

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
const contentOf = (widget: AppletObjectWidget) => JSON.stringify([toBody(widget), typedText(widget)?.content]);
/** Where it stands is no work, nor is the look of a text that is gone. */
const workIn = (widget: AppletObjectWidget) =>
  isText(widget) ? typedText(widget)?.content : contentOf({ ...widget, targetContainer: '', sortOrder: 0 });

/** The object's placed widgets, saved with one request each; a text before the widget that shows it. */
@Injectable()
export class WidgetStorage {
  private readonly dialogs = inject(DialogService);
  private readonly objectService = inject(AppletObjectService);
  private readonly textService = inject(AppletObjectTextService);
  private readonly translate = inject(TranslateService);
  private readonly widgetService = inject(AppletObjectWidgetService);

  private readonly object = signal<AppletObject | undefined>(undefined);
  /** As they were read for the save. */
  private texts: readonly AppletObjectText[] = [];
  /** What was sent of each widget's text and may have been stored, though no answer has said so. */
  private readonly sentTexts = new Map<string, readonly string[]>();

  readonly widgets = savedRows<'appletObjectWidget', PlacedWidget>({
    kind: 'appletObjectWidget',
    record: () => this.object()?.appletObjectGuid,
    stored: () => this.object()?.widgets ?? [],
    content: contentOf,
    merge: (own, before, now) => ({
      ...mergedFields(own, before, now),
      style: mergedStyle(own.style, before?.style, now.style),
      settings: mergedFields(readSettings(own.settings), readSettings(before?.settings), readSettings(now.settings)),
    }),
    outlives: (own, before) => !!workIn(own) && workIn(own) !== workIn(before),
    add: async (widget) => {
      await this.saveText(widget);
      return this.widgetService.post({ ...toBody(widget), appletObjectWidgetId: 0 });
    },
    change: async (widget) => {
      await this.saveText(widget);
      await this.widgetService.put(toBody(widget));
    },
    settled: (widget) => {
      this.sentTexts.delete(widget.appletObjectWidgetGuid);
      const text = typedText(widget);
      return text ? withText(widget, asStored(text)) : widget;
    },
    remove: async (widget) => {
      const text = isText(widget) && this.findText(widget);
      if (text) await untilGone(this.textService.delete(text));
      await this.widgetService.delete(widget);
    },
  });

  /** Begins with an object as it was read, or goes on with it: what the member has changed stays so. */
  open(object: AppletObject | undefined): void {
    this.object.set(object);
  }

  /** Reads the object as others have left it. What is the same stays the same object: no live widget begins anew. */
  async readAgain(): Promise<AppletObject> {
    const guid = this.object()!.appletObjectGuid;
    const [object, texts] = await Promise.all([
      this.objectService.get(guid, 'LayoutTemplate,Widgets.Widget'),
      this.textService.getAll(guid),
    ]);
    if (!object) throw new Error('object-detail.component.ts.There is no such object');
    this.texts = texts;
    const own = new Map(this.widgets.rows().map((widget) => [contentOf(widget), widget]));
    return { ...object, widgets: object.widgets?.map((widget) => own.get(contentOf(widget)) ?? widget) };
  }

  /** Where the member has typed nothing, the canvas shows the texts as they have just been read. */
  showTexts(): void {
    const withStored = (widget: PlacedWidget) => {
      const text = isText(widget) && !typedText(widget) && this.findText(widget);
      return text ? withText(widget, asStored(text)) : widget;
    };
    this.widgets.rows.update((all) => all.map(withStored));
  }
  /** A widget whose text others have changed since the member began to. */
  findContested(): PlacedWidget | undefined {
    return this.widgets.rows().find((widget) => {
      const [typed, stored] = [typedText(widget), this.findText(widget)];
      return typed && stored && ![typed.before, typed.content, ...this.sentOf(widget)].includes(stored.content);
    });
  }
  /** Has the member choose which of its two texts stays. False after "Cancel". */
  async chooseText(widget: PlacedWidget): Promise<boolean> {
    const [typed, stored] = [typedText(widget)!, this.findText(widget)!];
    const words = new PlainTextPipe().transform(stored.content);
    const answer = await this.dialogs.confirm({
      title: 'widgets-editor.component.ts.Which text do you want to keep?',
      text: 'widgets-editor.component.ts.Somebody has changed this text since you began to write. It now reads: “{{text}}”',
      values: { text: words.replace(/^(.{200}).+/su, '$1…') || (stored.content && '…') }, // it may be a picture
      choices: [
        { value: 'own', name: this.translate.instant('widgets-editor.component.ts.My text') as string },
        { value: 'stored', name: this.translate.instant('widgets-editor.component.ts.The other text') as string },
      ],
      choiceText: 'widgets-editor.component.ts.Choose a text',
    });
    if (!answer) return false;
    const text = { ...(answer.choice === 'own' ? typed : stored), before: stored.content };
    this.widgets.rows.update((all) => all.map((each) => (each === widget ? withText(each, text) : each)));
    return true;
  }

  private async saveText(widget: AppletObjectWidget): Promise<void> {
    const [typed, stored] = [typedText(widget), this.findText(widget)];
    if (!typed || typed.content === stored?.content) return;
    const { appletObjectId, appletObjectWidgetGuid } = widget;
    const { content } = typed;
    this.sentTexts.set(appletObjectWidgetGuid, [...this.sentOf(widget), content]);
    const ids = { appletObjectTextId: 0, appletObjectTextGuid: '', ...stored };
    await this.textService.save({ ...ids, appletObjectId, name: textNameOf(widget), content });
  }
  private sentOf({ appletObjectWidgetGuid }: AppletObjectWidget): readonly string[] {
    return this.sentTexts.get(appletObjectWidgetGuid) ?? [];
  }
  private findText(widget: AppletObjectWidget): AppletObjectText | undefined {
    return this.texts.find(({ name }) => name === textNameOf(widget));
  }
}
