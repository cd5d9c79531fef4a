import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletAddress } from '@velko/viewer/page/applet-address';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** What the pages share that stand in the place of content which can't be shown. All texts are translation keys. */
@Component({
  selector: 'failure-page',
  imports: [TranslatePipe],
  template: `
    <h1>{{ heading() | translate }}</h1>
    <i class="fa" [class]="icon()"></i>
    <p>{{ text() | translate }}</p>
    <ng-content />
    @if (leadsOn() && start() !== failed) {
      <a class="btn btn-primary" [href]="start()">
        {{ 'failure-page.component.html.To the start page' | translate }}
      </a>
    }
  `,
  host: { class: 'error-page' },
})
export class FailurePageComponent {
  private readonly addresses = inject(AppletAddress);
  private readonly applet = inject(AppGlobals).applet;
  /** The address that failed: it stays in the address bar. */
  protected readonly failed = location.hash;

  readonly heading = input.required<string>();
  readonly icon = input.required<string>();
  readonly text = input.required<string>();
  /** Offers the start page: the applet's own, unless that is what failed. */
  readonly leadsOn = input(false);

  protected readonly start = computed(() => {
    const applet = this.applet();
    const address = applet ? this.addresses.of(applet) : '#/';
    return address === this.failed ? '#/' : address;
  });
}
