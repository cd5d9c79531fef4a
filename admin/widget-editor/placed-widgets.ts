import { type AppletObjectWidget, widgetsIn } from '@velko/records/applet-object';

/** A placed widget, as the editor keeps it. */
export interface PlacedWidget extends AppletObjectWidget {
  /** Where it stood before a layout came that lacks this container. */
  readonly home?: Pick<AppletObjectWidget, 'targetContainer' | 'sortOrder'>;
}
type Widgets = readonly PlacedWidget[];

export interface WidgetPlace {
  readonly container: string;
  /** The guid of the widget that follows; none follows the last one. */
  readonly before?: string;
}
const guidOf = (widget?: AppletObjectWidget) => widget?.appletObjectWidgetGuid;

export function placeAfter(widgets: Widgets, widget: AppletObjectWidget): WidgetPlace {
  const container = widget.targetContainer;
  const column = widgetsIn(container, widgets);
  const index = column.findIndex((each) => guidOf(each) === guidOf(widget));
  return { container, before: guidOf(column[index + 1]) };
}

/** Puts a widget, new or from anywhere on the object, in its place. Others get a new number only where they must. */
export function placeWidget(
  widgets: Widgets,
  widget: PlacedWidget,
  { container, before }: WidgetPlace,
): PlacedWidget[] {
  const others = widgets.filter((each) => guidOf(each) !== guidOf(widget));
  const column = widgetsIn(container, others);
  const index = column.findIndex((each) => guidOf(each) === before);
  const placed = { ...widget, targetContainer: container, sortOrder: 0, home: undefined };
  column.splice(index < 0 ? column.length : index, 0, placed);
  const elsewhere = others.filter(({ targetContainer }) => targetContainer !== container);
  let next = 0;
  const numbered = column.map((each) => {
    const sortOrder = Math.max(each.sortOrder, next);
    next = sortOrder + 1;
    return each.sortOrder === sortOrder ? each : { ...each, sortOrder };
  });
  return [...elsewhere, ...numbered];
}

/** The place one step further in the direction of an arrow key. */
export function nextPlace(
  widgets: Widgets,
  widget: PlacedWidget,
  key: string,
  layout: number,
): WidgetPlace | undefined {
  const container = widget.targetContainer;
  const column = widgetsIn(container, widgets);
  const index = column.findIndex((each) => guidOf(each) === guidOf(widget));
  if (key === 'ArrowUp' && index > 0) return { container, before: guidOf(column[index - 1]) };
  if (key === 'ArrowDown' && index < column.length - 1) return { container, before: guidOf(column[index + 2]) };
  const number = Number(container.slice(-1)) + (key === 'ArrowRight' ? 1 : key === 'ArrowLeft' ? -1 : NaN);
  if (!(number >= 1 && number <= layout)) return undefined;
  const neighbour = `Container${number}`;
  return { container: neighbour, before: guidOf(widgetsIn(neighbour, widgets)[index]) };
}

/**
 * Under a layout with fewer containers, the widgets of the missing ones follow in the last one; they go home as soon as
 * a layout has their container again.
 */
export function fitLayout(widgets: Widgets, layout: number): PlacedWidget[] {
  const last = `Container${layout}`;
  const isMissing = ({ targetContainer }: PlacedWidget) => targetContainer > last;
  const settled = widgets.map((widget) => ({ ...widget, ...widget.home, home: undefined }));
  const staying = settled.filter((widget) => !isMissing(widget));
  const end = (widgetsIn(last, staying).at(-1)?.sortOrder ?? -1) + 1;
  const guests = ['Container2', 'Container3'].flatMap((name) => widgetsIn(name, settled.filter(isMissing)));
  return [
    ...staying,
    ...guests.map((widget, index) => {
      const { targetContainer, sortOrder } = widget;
      return { ...widget, targetContainer: last, sortOrder: end + index, home: { targetContainer, sortOrder } };
    }),
  ];
}
