import { storedUser } from '../auth/stored-user';
import { localStore } from './browser-store';

const JUNK = ['', '{', 'null', '5', '"x"', '{}', '{"a":1}', '[null]', '[5]', '[{}]'];

it.each(JUNK)('what its reader can not take counts as absent: %s', (junk) => {
  localStorage.setItem('lines', junk);
  const lines = localStore.read('lines', (stored: { id: number }[]) => stored.filter(({ id }) => id));
  expect(lines ?? []).toEqual([]);
  sessionStorage.setItem('oidc.user', junk);
  expect(storedUser('oidc.user')).toBeNull();
});

it('reads what was stored', () => {
  localStorage.setItem('lines', '[{"id":1}]');
  expect(localStore.read('lines', (lines: unknown[]) => lines)).toEqual([{ id: 1 }]);
});
