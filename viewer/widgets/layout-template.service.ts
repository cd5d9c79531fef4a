import {
  type ComponentRef,
  inject,
  Injectable,
  reflectComponentType,
  type Type,
  type ViewContainerRef,
} from '@angular/core';
import type { Applet } from '@velko/records/applet';
import type { AppletObject, AppletObjectWidget, WidgetSettings } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import { VIEWER_PROGRAM } from '../program/viewer-program';

/** What every widget of an object is given, beside its own settings. */
export interface WidgetContext {
  readonly applet: Applet;
  readonly object: AppletObject;
  /** An editor shows the object. */
  readonly isEditMode?: boolean;
  /** Objects shown inside the widgets are named by their guids: the editor also shows what isn't published. */
  readonly useObjectGuid?: boolean;
}

/** Lets an editor make a widget itself, in a frame of its own; without an answer the host makes it. */
export type AddWidgetHook = (
  component: Type<unknown>,
  container: ViewContainerRef,
  widget: AppletObjectWidget,
  index: number,
) => ComponentRef<unknown> | undefined;

/**
 * The widget host: makes live components of an object's placed widgets. It knows no widget itself, only the table
 * that its program hands it.
 */
@Injectable({ providedIn: 'root' })
export class LayoutTemplateService {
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

  /** Fills a container with the widgets that belong there, in their order. */
  loadWidgets(name: string, container: ViewContainerRef, context: WidgetContext, onAdd?: AddWidgetHook): void {
    container.clear();
    const placed = context.object.widgets?.filter((widget) => widget.targetContainer === name) ?? [];
    for (const widget of placed.toSorted((a, b) => a.sortOrder - b.sortOrder)) {
      this.addWidgetComp(widget, container, container.length, context, onAdd);
    }
  }

  /** Makes one widget; a selector without a component makes none. */
  addWidgetComp(
    widget: AppletObjectWidget,
    container: ViewContainerRef,
    index: number,
    context: WidgetContext,
    onAdd?: AddWidgetHook,
  ): ComponentRef<unknown> | undefined {
    const component = this.getWidgetComponent(widget.widget?.selector ?? '');
    if (!component) return undefined;
    const made = onAdd?.(component, container, widget, index) ?? container.createComponent(component, { index });
    if (widget.id) (made.location.nativeElement as HTMLElement).id = widget.id;
    const settings = readSettings(widget.settings as WidgetSettings | string | null);
    setInputs(made, { ...context, widget, style: widget.style, ...settings });
    return made;
  }

  private async loadComponent(selector: string): Promise<void> {
    if (this.components.has(selector) || !Object.hasOwn(this.widgets, selector)) return;
    try {
      this.components.set(selector, await this.widgets[selector]!());
    } catch (failure) {
      console.error(failure); // the other widgets of the object are shown without it
    }
  }
}

/** Hands over the values that the component declares inputs for, and no others. */
export function setInputs(component: ComponentRef<unknown>, values: Record<string, unknown>): void {
  for (const { templateName } of reflectComponentType(component.componentType)?.inputs ?? []) {
    if (Object.hasOwn(values, templateName)) component.setInput(templateName, values[templateName]);
  }
}
