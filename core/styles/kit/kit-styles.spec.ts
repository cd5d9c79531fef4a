import { TestBed } from '@angular/core/testing';
import { KitStyles } from './kit-styles';

it('leaves the last word to the styles of the program, which were there before', () => {
  const own = document.head.appendChild(document.createElement('style'));
  own.textContent = '.nav { display: block }';
  onTestFinished(() => own.remove());
  document.body.innerHTML = '<ul class="nav"></ul><span class="state"></span>';
  TestBed.inject(KitStyles);
  const display = (selector: string) => getComputedStyle(document.querySelector(selector)!).display;
  expect([display('.state'), display('.nav')]).toEqual(['inline-flex', 'block']);
});
