import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppImprintComponent } from './app-imprint.component';
import { leaveApplet } from './leave-applet';

/** What the product is, and which version is running. */
@Component({
  selector: 'about',
  imports: [AppImprintComponent, TranslatePipe],
  template: `
    <div class="app-page narrow">
      <h1>{{ 'about.component.html.About Velko' | translate }}</h1>
      <div [innerHTML]="'about.component.html.AboutVelkoAppletsText' | translate"></div>
      <app-imprint />
    </div>
  `,
})
export class AboutComponent {
  constructor() {
    leaveApplet();
  }
}
