import { inject, Injectable, type Type, type ViewContainerRef } from '@angular/core';
import { widgetInTurn } from '@velko/core/lists/in-turn';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { setInputs } from '@velko/core/widgets/declared-inputs';
import type { Applet } from '@velko/records/applet';
import { type AppletObject, type AppletObjectWidget, widgetsIn } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { ownLook } from '../styles/applet-look';

/** A page makes its widgets for so long at once, the others in their turn. */
const PART_MS = 16;

/** What every widget of an object is given, beside its own settings. */
export interface WidgetContext {
  readonly applet: Applet;
  readonly object: AppletObject;
  /** An editor shows the object. */
  readonly isEditMode?: boolean;
  /** Objects shown inside the widgets are named by their guids: the editor also shows what isn't published. */
  readonly useObjectGuid?: boolean;
}

/**
 * The widget host: makes live components of an object's placed widgets. It knows no widget itself, only the table
 * that its program hands it.
 */
@Injectable({ providedIn: 'root' })
export class LayoutTemplateService {
  private readonly notifications = inject(NotificationService);
  private readonly widgets = inject(VIEWER_PROGRAM).widgets;
  private readonly components = new Map<string, Type<unknown>>();

  /** Loads the classes that an object needs, side by side; afterwards its widgets are made at once and in order. */
  async loadComponents(object: AppletObject): Promise<void> {
    const selectors = new Set(object.widgets?.map(({ widget }) => widget?.selector ?? ''));
    await Promise.all([...selectors].map((selector) => this.loadComponent(selector)));
  }

  /** A widget's component, once it is loaded; none for a selector that the program doesn't know. */
  getWidgetComponent(selector: string): Type<unknown> | undefined {
    return this.components.get(selector);
  }

  /** Fills a container with the widgets that belong there, in their order. What it answers leaves out those to come. */
  loadWidgets(name: string, container: ViewContainerRef, context: WidgetContext): () => void {
    container.clear();
    const rest = [...widgetsIn(name, context.object.widgets)];
    let end = () => {};
    const addPart = () => {
      const pause = performance.now() + PART_MS;
      while (rest.length && performance.now() < pause) this.addWidgetComp(rest.shift()!, container, context);
      if (rest.length) end = widgetInTurn(addPart);
    };
    addPart();
    return () => end();
  }

  /** Loads the class of one kind of widget, if it isn't there yet. */
  async loadComponent(selector: string): Promise<void> {
    if (this.components.has(selector) || !Object.hasOwn(this.widgets, selector)) return;
    try {
      this.components.set(selector, await this.widgets[selector]!.renderer());
    } catch (failure) {
      console.error(failure);
      // The other widgets of the object are shown without it.
      void this.notifications.toastrMissingPart('layout-template.service.ts.A part of the page could not be loaded');
    }
  }

  /** A selector without a component makes none. */
  private addWidgetComp(widget: AppletObjectWidget, container: ViewContainerRef, context: WidgetContext): void {
    const component = this.getWidgetComponent(widget.widget?.selector ?? '');
    if (!component) return;
    const made = container.createComponent(component);
    const element = made.location.nativeElement as HTMLElement;
    if (widget.id) element.id = widget.id;
    if ('style' in (made.instance as object)) element.style.cssText = ownLook(widget.style, context.object.style);
    setInputs(made, widgetValues(widget, context));
  }
}

/** All that a widget's component can ask for. */
export function widgetValues(widget: AppletObjectWidget, context: WidgetContext): Record<string, unknown> {
  return { ...context, widget, style: widget.style, ...readSettings(widget.settings) };
}
