import { Component, inject, input, viewChild } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { DesignColorsComponent } from './design-colors.component';
import { DesignCssComponent } from './design-css.component';
import { DesignImagesComponent } from './design-images.component';

/** How the applet looks: its images, its colours and its own style rules. */
@Component({
  selector: 'design',
  imports: [DesignColorsComponent, DesignCssComponent, DesignImagesComponent, TabFrameComponent],
  template: `
    <tab-frame [tabs]="tabs" [url]="area.url()" [active]="property()">
      @if (property() === 'images') {
        <design-images />
      }
      @if (property() === 'colors' || colors()?.isWaiting()) {
        <design-colors [hidden]="property() !== 'colors'" />
      }
      @if (property() === 'css' || css()?.isWaiting()) {
        <design-css [hidden]="property() !== 'css'" />
      }
    </tab-frame>
  `,
})
export class DesignComponent {
  protected readonly area = inject(AppletArea);
  /** The open tab, from the address. */
  readonly property = input.required<string>();

  protected readonly colors = viewChild(DesignColorsComponent);
  protected readonly css = viewChild(DesignCssComponent);
  protected readonly tabs: readonly Tab[] = [
    { path: 'images', name: 'design.component.ts.Images', icon: 'fa-picture-o' },
    { path: 'colors', name: 'design.component.ts.Colors', icon: 'fa-paint-brush' },
    { path: 'css', name: 'design.component.ts.CSS', icon: 'fa-code' },
  ];
}
