import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { PageHeadComponent } from './page-head.component';

/** Holds the place of a page that a link already leads to. */
@Component({
  selector: 'coming-soon',
  imports: [PageHeadComponent, TranslatePipe],
  template: `
    <page-head />
    <main class="page">
      <p class="empty-data">{{ 'coming-soon.component.html.This page is not here yet' | translate }}</p>
    </main>
  `,
})
export class ComingSoonComponent {
  /** From the route's data. */
  readonly name = input.required<string>();

  constructor() {
    breadCrumbs(() => [{ name: this.name() }]);
  }
}
