import type { Routes } from '@angular/router';
import { isReservedUrl } from '@velko/records/reserved-urls';
import { appRoutes } from './app.routes';

it("reserves all words of the app's own addresses", () => {
  const pathsOf = (routes: Routes): string[] =>
    routes.flatMap(({ path = '', children = [] }) => [path, ...pathsOf(children)]);
  const words = new Set(pathsOf(appRoutes).flatMap((path) => path.split('/')));
  const ownWords = [...words].filter((word) => /^[a-z]/.test(word));
  expect(ownWords).toContain('about');
  expect(ownWords.filter((word) => !isReservedUrl(word))).toEqual([]);
});
