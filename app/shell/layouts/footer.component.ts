import { Component, inject } from '@angular/core';
import { AppletObjectsMenuComponent } from '../menus/applet-objects-menu.component';
import { SystemMenuComponent } from '../menus/system-menu.component';
import { FrameParts } from './frame-parts';

@Component({
  selector: 'footer',
  imports: [AppletObjectsMenuComponent, SystemMenuComponent],
  template: `
    <div class="footer">
      @if (parts.shows('footerSystemMenu')) {
        <system-menu class="system-menu" [applet]="parts.applet()" />
      }
      @if (parts.shows('footerMenu')) {
        <applet-objects-menu class="applet-objects-menu" [applet]="parts.applet()" [linkLevels]="5" />
      }
    </div>
  `,
})
export class FooterComponent {
  protected readonly parts = inject(FrameParts);
}
