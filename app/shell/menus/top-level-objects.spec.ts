import { type AppletObject, LinkType } from '@velko/records/applet-object';
import { topLevelObjects } from './top-level-objects';

/** Pages "a>bc" (a links to b and c), in their order, as the API answers them: links nested to a depth. */
function pages(texts: readonly string[], depth: number, linkType: number = LinkType.Object): AppletObject[] {
  const targets = new Map(texts.map((text) => [text[0]!, text.slice(2)]));
  const page = (name: string, levels: number): object => ({
    appletObjectId: name.charCodeAt(0),
    name,
    sortOrder: [...targets.keys()].indexOf(name),
    links: levels
      ? [...targets.get(name)!].map((target) => ({ linkType, targetObject: page(target, levels - 1) }))
      : undefined,
  });
  return [...targets.keys()].map((name) => page(name, depth)).reverse() as AppletObject[];
}
const names = (objects: readonly AppletObject[]) => objects.map(({ name }) => name).join('');

it.each([
  { case: 'nothing linked', links: ['a', 'b', 'c'], top: 'abc' },
  { case: 'targets stand below what links to them', links: ['a>b', 'b', 'c>d', 'd'], top: 'ac' },
  { case: 'a later page may lead to an earlier one', links: ['a', 'b>a'], top: 'b' },
  { case: 'of two that link to each other the first stays', links: ['a>b', 'b>a', 'c'], top: 'ac' },
  { case: 'every page links to every other', links: ['a>bcd', 'b>acd', 'c>abd', 'd>abc'], top: 'a' },
  { case: 'a circle that another page leads into', links: ['a>b', 'b>a', 'c>b'], top: 'c' },
  { case: 'a page that links to itself', links: ['a>a', 'b'], top: 'ab' },
  { case: 'what lies deeper than the menu shows', links: ['a>b', 'b>c', 'c>d', 'd>e', 'e>f', 'f'], top: 'ab' },
])('$case: $links gives $top', ({ links, top }) => {
  expect(names(topLevelObjects(pages(links, 5), 5))).toBe(top);
});

it('leaves out pages that are parts of others', () => {
  expect(names(topLevelObjects(pages(['a>b', 'b'], 5, LinkType.EmbeddedObject), 5))).toBe('a');
});
it('leaves nothing out where links are not shown', () => {
  expect(names(topLevelObjects(pages(['a>b', 'b>a'], 1), 0))).toBe('ab');
});
