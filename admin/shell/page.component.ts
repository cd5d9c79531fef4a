import { Component, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { PageHeadComponent } from './page-head.component';

/** A page below the top bar: where the member is, and the screen that the rest of the address names. */
@Component({
  selector: 'admin-page',
  imports: [PageHeadComponent, RouterOutlet],
  template: `
    <page-head />
    <main class="page"><router-outlet /></main>
  `,
})
export class PageComponent {
  /** From the route's data: the page's name, a translation key, and its address. */
  readonly pageName = input.required<string>();
  readonly pageUrl = input.required<string>();

  constructor() {
    breadCrumbs(() => [{ name: this.pageName(), url: this.pageUrl() }]);
  }
}
