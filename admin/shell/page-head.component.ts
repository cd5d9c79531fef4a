import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { BreadcrumbsService } from '@velko/core/routing/breadcrumbs.service';

/** The white line under the top bar: where the member is. What else a page has to say there is put inside. */
@Component({
  selector: 'page-head',
  imports: [RouterLink, TranslatePipe],
  template: `
    <div class="page-head">
      <ng-content select="[pageStart]" />
      <nav class="crumbs">
        @for (crumb of trail.breadCrumbs(); track $index) {
          @let name = crumb.name | translate;
          @if ($last) {
            <h1>{{ name }}</h1>
          } @else if (name === (trail.breadCrumbs()[$index + 1]!.name | translate)) {
            <!-- A plug-in's first screen may be called after it -->
          } @else if (crumb.url) {
            <a [routerLink]="crumb.url">{{ name }}</a>
          } @else {
            <span>{{ name }}</span>
          }
        }
      </nav>
      <ng-content />
    </div>
  `,
})
export class PageHeadComponent {
  protected readonly trail = inject(BreadcrumbsService);
}
