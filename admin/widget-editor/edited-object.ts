import { computed, inject, Injectable, signal } from '@angular/core';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { changesOf, isSame } from '@velko/core/panes/changes';
import { mergedFields } from '@velko/core/panes/merged';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { type AppletObject, type AppletObjectWidget, type Widget, widgetsIn } from '@velko/records/applet-object';
import { type LayoutTemplate, objectLayout, readSettings } from '@velko/records/layout-template';
import { StyleService } from '@velko/viewer/styles/style.service';
import { LayoutTemplateService, type WidgetContext } from '@velko/viewer/widgets/layout-template.service';
import { AppletWorkspace } from '../workspace/applet-workspace';
import { ObjectWorkspace } from '../workspace/object-workspace';
import { fitLayout, placeAfter, type PlacedWidget, placeWidget, type WidgetPlace } from './placed-widgets';
import { mergedStyle } from './style-text';
import { WidgetStorage } from './widget-storage';

/** The fields of the object itself that are edited here. */
const lookOf = ({ style, allowZoom, layoutTemplateId }: AppletObject) => ({
  style: style || null,
  allowZoom: !!allowZoom,
  layoutTemplateId,
});

/** The object as the canvas shows it, with everything that the member has changed and not saved. */
@Injectable()
export class EditedObject {
  private readonly applet = inject(AppletWorkspace).applet;
  private readonly host = inject(LayoutTemplateService);
  private readonly notifications = inject(NotificationService);
  private readonly storage = inject(WidgetStorage);
  private readonly styles = inject(StyleService);
  private readonly unsavedWork = inject(UnsavedWorkService);
  private readonly workspace = inject(ObjectWorkspace);

  readonly widgets = this.storage.widgets.rows;
  private readonly own = signal<AppletObject | undefined>(undefined);
  /** There once the canvas has loaded it. */
  readonly object = computed(() => this.own() && { ...this.own()!, widgets: this.widgets() });
  readonly layout = computed(() => Number(objectLayout(this.object()?.layoutTemplate).layout));
  /** What the live widgets know of the object: they needn't load again for each change. */
  readonly context = signal<WidgetContext | undefined>(undefined);

  private readonly selectedGuid = signal<string | undefined>(undefined);
  private readonly lastGuid = signal<string | undefined>(undefined);
  /** The widget whose panel is open. */
  readonly selectedWidget = computed(() => this.getWidgetByGuid(this.selectedGuid()));

  private readonly storedLook = signal<Partial<AppletObject>>({});
  private readonly hasOtherLook = computed(() => {
    const object = this.own();
    return !!object && !isSame(lookOf(object), this.storedLook());
  });
  readonly hasChanges = computed(() => !!this.own() && (this.hasOtherLook() || this.storage.widgets.hasChanges()));
  readonly isSaving = signal(false);

  /** Begins with the object as it was read. */
  open(object: AppletObject): void {
    this.storage.open(object);
    this.storedLook.set(lookOf(object));
    this.context.set({ applet: this.applet(), object, isEditMode: true, useObjectGuid: true });
    this.own.set(object);
  }
  close(): void {
    this.own.set(undefined);
    this.storage.open(undefined);
  }

  getWidgetByGuid(guid: string | undefined): PlacedWidget | undefined {
    return this.widgets().find(({ appletObjectWidgetGuid }) => appletObjectWidgetGuid === guid);
  }
  /** The widgets of a container that can be shown. */
  widgetsIn(container: string, among: readonly PlacedWidget[]): PlacedWidget[] {
    const widgets = widgetsIn(container, among);
    return widgets.filter(({ widget }) => this.host.getWidgetComponent(widget?.selector ?? ''));
  }

  /** Opens a widget's panel; without a widget that of the object. A picture on its way into an open text arrives first. */
  async editWidget(widget?: AppletObjectWidget): Promise<void> {
    if (this.unsavedWork.isUploading()) await this.unsavedWork.uploaded();
    this.selectedGuid.set(widget?.appletObjectWidgetGuid);
    if (widget) this.lastGuid.set(widget.appletObjectWidgetGuid);
  }

  /** Places a new widget of this kind, by itself behind the one that was edited last, and opens its panel. */
  async addWidget(kind: Widget, place = this.placeAfterLast()): Promise<void> {
    await this.host.loadComponent(kind.selector);
    const object = this.object();
    if (!object || !this.host.getWidgetComponent(kind.selector)) return;
    const widget: PlacedWidget = {
      appletObjectWidgetId: 0,
      appletObjectWidgetGuid: crypto.randomUUID(),
      appletObjectId: object.appletObjectId,
      widgetId: kind.widgetId,
      widget: kind,
      targetContainer: place.container,
      sortOrder: 0,
      settings: structuredClone(readSettings(kind.defaultSettings)),
    };
    this.widgets.set(placeWidget(this.widgets(), widget, place));
    await this.editWidget(widget);
  }
  moveWidget(widget: AppletObjectWidget, place: WidgetPlace): void {
    const { container, before } = placeAfter(this.widgets(), widget);
    const isThere = place.container === container && [widget.appletObjectWidgetGuid, before].includes(place.before);
    if (!isThere) this.widgets.set(placeWidget(this.widgets(), widget, place));
  }
  /** Puts a changed copy in the place of a widget. */
  changeWidget(changed: AppletObjectWidget): void {
    const isSame = (widget: AppletObjectWidget) => widget.appletObjectWidgetGuid === changed.appletObjectWidgetGuid;
    this.widgets.set(this.widgets().map((widget) => (isSame(widget) ? changed : widget)));
  }
  /** The backend hears of it with the next save. */
  deleteWidget({ appletObjectWidgetGuid: guid }: AppletObjectWidget): void {
    if (this.selectedGuid() === guid) void this.editWidget();
    this.widgets.set(this.widgets().filter(({ appletObjectWidgetGuid }) => appletObjectWidgetGuid !== guid));
  }

  /** Changes the object itself: its style, its zoom. */
  changeObject(fields: Partial<AppletObject>): void {
    this.own.update((object) => object && { ...object, ...fields });
  }
  setLayoutTemplate(layoutTemplate: LayoutTemplate): void {
    const { layoutTemplateId } = layoutTemplate;
    const { layout = 1 } = objectLayout(layoutTemplate);
    this.changeObject({ layoutTemplateId, layoutTemplate });
    this.widgets.update((widgets) => fitLayout(widgets, layout));
    this.styles.addObjectStyle(this.object()!);
  }

  /** Stores all that has changed. What fails is still a change afterwards, and goes out with the next save. */
  async save(): Promise<void> {
    if (this.isSaving()) return; // a second press, before the button is seen disabled
    this.isSaving.set(true);
    if ((await this.catchUp()) && (await this.storage.widgets.send())) {
      await this.notifications.report(this.saveObject(), 'widgets-editor.component.ts.The content has been saved');
    }
    this.isSaving.set(false);
  }

  /** False when nothing is to be saved. Others may have gone on while the member was asked: all is read again then. */
  private async catchUp(): Promise<boolean> {
    if (!(await this.notifications.report(this.refresh()))) return false;
    const contested = this.storage.findContested();
    return !contested || ((await this.storage.chooseText(contested)) && this.catchUp());
  }
  /** Takes over what others have stored since: a widget may be gone, or the column in which it stood. */
  private async refresh(): Promise<void> {
    const now = await this.storage.readAgain();
    await Promise.all([this.host.loadComponents(now), this.styles.addObjectTemplate(now)]);
    this.storage.open(now);
    this.storage.showTexts();
    const [own, before, look] = [this.own()!, this.storedLook(), lookOf(now)];
    const layoutTemplate = (own.layoutTemplateId === before.layoutTemplateId ? now : own).layoutTemplate;
    const style = mergedStyle(own.style, before.style, now.style);
    this.changeObject({ ...mergedFields(lookOf(own), before, look), style, layoutTemplate });
    this.storedLook.set(look);
    const last = `Container${this.layout()}`;
    const stranded = this.widgets().filter(({ targetContainer }) => targetContainer > last);
    for (const widget of stranded) this.moveWidget(widget, { container: last });
  }
  private async saveObject(): Promise<void> {
    if (!this.hasOtherLook()) return;
    const look = lookOf(this.own()!);
    await this.workspace.save(changesOf<Partial<AppletObject>>(look, this.storedLook()));
    this.storedLook.set(look);
  }
  private placeAfterLast(): WidgetPlace {
    const last = this.getWidgetByGuid(this.lastGuid());
    return last ? placeAfter(this.widgets(), last) : { container: 'Container1' };
  }
}
