import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AdminGlobals } from './admin-globals';

/** The white line under the top bar: where the member is. What else a page has to say there is put inside. */
@Component({
  selector: 'page-head',
  imports: [RouterLink, TranslatePipe],
  template: `
    <div class="page-head">
      <ng-content select="[pageStart]" />
      <nav class="crumbs">
        @for (crumb of globals.breadCrumbs(); track $index) {
          @if (crumb.url; as url) {
            <a [routerLink]="url">{{ crumb.name | translate }}</a>
          } @else {
            <span>{{ crumb.name | translate }}</span>
          }
        }
      </nav>
      <ng-content />
    </div>
  `,
})
export class PageHeadComponent {
  protected readonly globals = inject(AdminGlobals);
}
