import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { openSegment, tabCrumb } from '@velko/core/panes/open-segment';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { hasCoupons } from '../shared/has-coupons';
import { OpenRegisterComponent } from './open-register.component';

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
  template: `
    <tab-frame isOneStep [tabs]="tabs()" [url]="register.url()" [active]="active()"><router-outlet /></tab-frame>
  `,
})
export class ContactsSettingsComponent {
  protected readonly register = inject(OpenRegisterComponent).register;
  protected readonly active = openSegment(this.register.url);
  private readonly hasCoupons = hasCoupons(inject(AppletArea).applet);
  protected readonly tabs = computed(() => {
    if (this.register.isNew()) return [PROPERTIES];
    return [PROPERTIES, ...OTHERS, ...(this.hasCoupons() ? [COUPONS] : [])];
  });

  constructor() {
    breadCrumbs(() => tabCrumb([...OTHERS, COUPONS], this.active(), this.register.url()));
  }
}
