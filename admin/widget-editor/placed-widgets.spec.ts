import { widgetsIn } from '@velko/records/applet-object';
import { fitLayout, nextPlace, type PlacedWidget, placeWidget } from './placed-widgets';

/** 'a b / c': the guids in each container. */
const show = (widgets: readonly PlacedWidget[]) =>
  [1, 2, 3]
    .map((number) => widgetsIn(`Container${number}`, widgets).map((widget) => widget.appletObjectWidgetGuid))
    .map((guids) => guids.join(' '))
    .join(' / ');
const widget = (guid: string, targetContainer: string, sortOrder: number) =>
  ({ appletObjectWidgetGuid: guid, targetContainer, sortOrder }) as PlacedWidget;
/** Stored in no particular order, with gaps. */
const widgets = [
  widget('c', 'Container2', 7),
  widget('b', 'Container1', 5),
  widget('a', 'Container1', 3),
  widget('d', 'Container3', 0),
  widget('e', 'Container3', 1),
];

it.each([
  { guid: 'new', place: { container: 'Container1', before: 'b' }, result: 'a new b / c / d e', changed: ['new'] },
  { guid: 'new', place: { container: 'Container1' }, result: 'a b new / c / d e', changed: ['new'] },
  { guid: 'b', place: { container: 'Container1', before: 'a' }, result: 'b a / c / d e', changed: ['b'] },
  { guid: 'd', place: { container: 'Container2', before: 'c' }, result: 'a b / d c / e', changed: ['d'] },
  { guid: 'a', place: { container: 'Container3', before: 'd' }, result: 'b / c / a d e', changed: ['a', 'd', 'e'] },
])('$guid before $place.before in $place.container: $result', ({ guid, place, result, changed }) => {
  const moved = widgets.find((each) => each.appletObjectWidgetGuid === guid) ?? widget(guid, '', 0);
  const after = placeWidget(widgets, moved, place);
  expect(show(after)).toBe(result);
  const others = after.filter((each) => !widgets.includes(each));
  expect(others.map((each) => each.appletObjectWidgetGuid)).toEqual(changed);
});

it.each([
  { guid: 'a', key: 'ArrowDown', result: 'b a / c / d e' },
  { guid: 'b', key: 'ArrowUp', result: 'b a / c / d e' },
  { guid: 'd', key: 'ArrowLeft', result: 'a b / d c / e' },
  { guid: 'b', key: 'ArrowRight', result: 'a / c b / d e' },
  { guid: 'a', key: 'ArrowUp', result: undefined },
  { guid: 'd', key: 'ArrowRight', result: undefined },
])('$key takes $guid to $result', ({ guid, key, result }) => {
  const moved = widgets.find((each) => each.appletObjectWidgetGuid === guid)!;
  const place = nextPlace(widgets, moved, key, 3);
  expect(place && show(placeWidget(widgets, moved, place))).toBe(result);
});

it('keeps the widgets of containers that a layout lacks in sight, and brings them back unchanged', () => {
  const narrow = fitLayout(widgets, 1);
  expect(show(narrow)).toBe('a b c d e /  / ');
  expect(show(fitLayout(narrow, 2))).toBe('a b / c d e / ');
  expect(show(fitLayout(narrow, 3))).toBe('a b / c / d e');
  expect(
    fitLayout(narrow, 3)
      .map(({ sortOrder }) => sortOrder)
      .toSorted(),
  ).toEqual([0, 1, 3, 5, 7]);
});
