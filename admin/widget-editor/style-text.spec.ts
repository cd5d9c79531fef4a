import { getStyleProp, mergedStyle, setStyleProp } from './style-text';

it.each([
  { style: '', name: 'padding', value: '10px', text: 'padding: 10px' },
  { style: 'padding: 10px', name: 'color', value: '#FF0000', text: 'padding: 10px;color: #FF0000 !important' },
  { style: 'padding: 10px;color: red !important', name: 'padding', value: '', text: 'color: red !important' },
  {
    style: 'margin:1px; color :red',
    name: 'color',
    value: 'blue !important',
    text: 'margin:1px;color: blue !important',
  },
  { style: 'background-color: red', name: 'color', value: '', text: 'background-color: red' },
  { style: '', name: 'color', value: '', text: '' },
])('"$style" with $name "$value" becomes "$text"', ({ style, name, value, text }) => {
  expect(setStyleProp(style, name, value)).toBe(text);
  expect(getStyleProp(text, name)).toBe(value.replace(' !important', ''));
});

it.each([
  ['padding: 1px;color: red', 'padding: 2px;color: red', 'padding: 1px;color: red;margin: 3px'],
  ['padding: 1px;color: red', 'color: red;padding: 2px', 'padding: 9px;color: red;margin: 3px'],
  ['top: 0;padding: 1px', 'padding: 2px', 'top: 0;padding: 1px;margin: 3px'],
  [null, 'padding: 2px', 'margin: 3px'],
])('what two make of the style "%s" meets property by property', (before, own, others) => {
  const style = mergedStyle(own, before, others);
  expect(style.split(';').toSorted()).toEqual([...own.split(';'), 'margin: 3px'].toSorted());
});
