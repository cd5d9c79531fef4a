import { Component, DestroyRef, effect, inject, input } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { RouterLink } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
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

  /** Whose page it is, for the window's title. */
  readonly owner = input<string>();

  constructor() {
    const texts = inject(TranslateService);
    const title = inject(Title);
    effect(() => {
      const trail = this.trail.breadCrumbs().map(({ name }) => name && (texts.instant(name) as string));
      const names = new Set([...trail.reverse(), this.owner(), 'Velko']);
      title.setTitle([...names].filter(Boolean).join(' · '));
    });
    inject(DestroyRef).onDestroy(() => title.setTitle('Velko'));
  }
}
