import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { APP_CONFIG } from '../../app-config';

/** Whom to turn to, and what is running: the end of every page about the app. */
@Component({
  selector: 'app-imprint',
  imports: [TranslatePipe],
  template: `
    <p>
      {{ 'about.component.html.For more information please visit' | translate }}
      <a [href]="config.makerUrl" target="_blank" rel="noopener">{{ site }}</a>
      {{ 'about.component.html.or contact us at' | translate }}
      <a [href]="'mailto:' + config.makerEmail">{{ config.makerEmail }}</a>
    </p>
    <ng-content />
    <p class="text-center">
      @if (globals.device(); as device) {
        Version {{ globals.nativeAppVersion() }} ({{ config.version }})<br />{{ device.deviceGuid }}
      } @else {
        Version {{ config.version }}
      }
    </p>
  `,
})
export class AppImprintComponent {
  protected readonly config = inject(APP_CONFIG);
  protected readonly globals = inject(AppGlobals);
  protected readonly site = this.config.makerUrl.replace(/^https?:\/\//, '');
}
