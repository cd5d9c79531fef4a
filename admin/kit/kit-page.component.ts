import { Component, input } from '@angular/core';
import { KitComponent } from '@velko/core/kit/kit.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { PageHeadComponent } from '../shell/page-head.component';

@Component({
  selector: 'kit-page',
  imports: [KitComponent, PageHeadComponent],
  template: `
    <page-head />
    <main class="page"><kit [section]="section()" /></main>
  `,
})
export class KitPageComponent {
  readonly section = input.required<string>();

  constructor() {
    breadCrumbs(() => [{ name: 'Kit' }]);
  }
}
