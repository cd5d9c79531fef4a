import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { hasCoupons } from './has-coupons';
import { OpenRegisterComponent } from './open-register.component';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';

const PROPERTIES = { path: 'properties', name: 'settings.component.html.Properties', icon: 'fa-bars' };
const OTHERS: readonly Tab[] = [
  { path: 'fields', name: 'settings.component.html.Standard fields', icon: 'fa-table' },
  { path: 'classifications', name: 'settings.component.html.Custom fields', icon: 'fa-bookmark' },
  { path: 'import', name: 'settings.component.html.Import', icon: 'fa-database' },
];
const COUPONS = { path: 'coupons', name: 'settings.component.html.Coupons', icon: 'fa-ticket' };

/** How a register is set up, one tab for each side of it. */
@Component({
  selector: 'contacts-settings',
  imports: [RouterOutlet, TabFrameComponent],
  template: ` <tab-frame [tabs]="tabs()" [url]="open.url()" [active]="active()"><router-outlet /></tab-frame> `,
})
export class ContactsSettingsComponent {
  private readonly area = inject(AppletArea);
  protected readonly open = inject(OpenRegisterComponent);
  protected readonly active = openSegment(this.open.url);
  protected readonly tabs = computed(() => {
    if (this.open.isNew()) return [PROPERTIES];
    return [PROPERTIES, ...OTHERS, ...(hasCoupons(this.area.applet()) ? [COUPONS] : [])];
  });

  constructor() {
    breadCrumbs(() => tabCrumb([...OTHERS, COUPONS], this.active(), this.open.url()));
  }
}
