import userEvent from '@testing-library/user-event';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ignoreSecondPresses } from './second-press';

let forget: () => void;
beforeEach(() => {
  const listen = vi.spyOn(document, 'addEventListener');
  ignoreSecondPresses();
  const calls = listen.mock.calls as [string, () => void, object][];
  forget = () => calls.forEach((call) => document.removeEventListener(...call));
  listen.mockRestore();
});
afterEach(() => forget());

it.each([
  ['Enter twice on one button', 'install', '{Enter}{Enter}', 1],
  ['Enter twice where one button gives way to another', 'follow', '{Enter}{Enter}', 1],
  ['going on in what has come', 'follow', '{Enter}{Tab}{Enter}', 2],
  ['going on there by arrow keys', 'follow', '{Enter}{ArrowDown}{Enter}', 2],
  ['a key that is held down', 'install', '{Enter>5/}', 1],
  ['one button after the other', 'install', '{Enter}{Tab}{Enter}', 2],
  ['what only opens and closes', 'menu', '{Enter}{Enter}', 2],
  ['lines of a chat, which Enter sends', 'line', 'a{Enter}b{Enter}', 2],
])('%s', async (_name, start, keys, count) => {
  document.body.innerHTML = `
    <button id="install"></button><button></button>
    <button id="menu" aria-expanded="false"></button>
    <button id="follow"></button><button id="unfollow"></button>
    <form><input id="line" /><button></button></form>`;
  const onClick = vi.fn((event: Event) => event.preventDefault());
  for (const button of document.querySelectorAll('button')) button.addEventListener('click', onClick);
  document.getElementById('follow')!.addEventListener('click', ({ target }) => {
    (target as Element).remove();
    document.getElementById('unfollow')!.focus();
  });
  document.getElementById(start)!.focus();
  await userEvent.keyboard(keys);
  expect(onClick).toHaveBeenCalledTimes(count);
});

it('lets a key press again what a pointer has pressed meanwhile', async () => {
  document.body.innerHTML = '<button></button>';
  const button = document.querySelector('button')!;
  const onClick = vi.fn();
  button.addEventListener('click', onClick);
  button.focus();
  await userEvent.keyboard('{Enter}');
  await userEvent.click(button);
  await userEvent.keyboard('{Enter}');
  expect(onClick).toHaveBeenCalledTimes(3);
});

it('takes every press of a screen reader, which uses no keys, on whatever has come', () => {
  document.body.innerHTML = '<button></button><button></button>';
  const onClick = vi.fn(({ target }: Event) => (target as Element).remove());
  for (const button of document.querySelectorAll('button')) {
    button.addEventListener('click', onClick);
    button.focus();
    button.click();
  }
  expect(onClick).toHaveBeenCalledTimes(2);
});

it('takes a key that is held down for one press, however late it begins to repeat', () => {
  document.body.innerHTML = '<button></button>';
  const button = document.querySelector('button')!;
  const onClick = vi.fn();
  button.addEventListener('click', onClick);
  button.focus();
  for (const repeat of [false, true]) {
    if (repeat) document.body.dispatchEvent(new MouseEvent('click', { detail: 1, bubbles: true })); // long ago
    button.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', repeat, bubbles: true }));
    button.click();
  }
  expect(onClick).toHaveBeenCalledTimes(1);
});
