import { Component, DestroyRef, inject } from '@angular/core';

/** The empty frame: the phone's start-up screen. */
@Component({
  selector: 'blank',
  template: '',
})
export class BlankLayoutComponent {
  constructor() {
    document.body.classList.add('gray-bg');
    inject(DestroyRef).onDestroy(() => document.body.classList.remove('gray-bg'));
  }
}
