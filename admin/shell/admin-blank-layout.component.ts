import { Component, DestroyRef, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';

/** The empty page of an address that no route names. */
@Component({
  selector: 'blank',
  imports: [RouterOutlet],
  template: '<router-outlet />',
})
export class AdminBlankLayoutComponent {
  constructor() {
    document.body.classList.add('gray-bg');
    inject(DestroyRef).onDestroy(() => document.body.classList.remove('gray-bg'));
  }
}
