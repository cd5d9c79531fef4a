import { Component, computed, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { TabFrameComponent, type TabSection } from '@velko/core/panes/tab-frame.component';
import { PublishingAndroidComponent } from './publishing-android.component';
import { PublishingCustomDomainComponent } from './publishing-custom-domain.component';
import { PublishingFacebookComponent } from './publishing-facebook.component';
import { PublishingIOSComponent } from './publishing-ios.component';
import { PublishingPortalComponent } from './publishing-portal.component';
import { PublishingQRComponent } from './publishing-qr.component';
import { publishingPlugins } from './publishing-plugins';

/** Where the applet is published: a section for each installed channel, and the open one's screen. */
@Component({
  selector: 'publishing',
  imports: [
    PublishingAndroidComponent,
    PublishingCustomDomainComponent,
    PublishingFacebookComponent,
    PublishingIOSComponent,
    PublishingPortalComponent,
    PublishingQRComponent,
    TabFrameComponent,
  ],
  template: `
    <tab-frame [tabs]="tabs()" [url]="area.url()" [active]="property()">
      @switch (property()) {
        @case ('publishing-portal') {
          <publishing-portal />
        }
        @case ('publishing-qr') {
          <publishing-qr />
        }
        @case ('publishing-domain') {
          <publishing-custom-domain />
        }
        @case ('publishing-ios') {
          <publishing-ios />
        }
        @case ('publishing-android') {
          <publishing-android />
        }
        @case ('publishing-facebook') {
          <publishing-facebook />
        }
      }
    </tab-frame>
  `,
})
export class PublishingComponent {
  protected readonly area = inject(AppletArea);
  /** The open channel: its plug-in's url, from the address. */
  readonly property = input.required<string>();

  protected readonly tabs = computed((): TabSection[] =>
    publishingPlugins(this.area.applet())
      .filter(({ isForObject }) => isForObject)
      .map(({ url, name, icon }) => ({
        path: url,
        name,
        icon,
        tabs: [
          { path: `${url}/general`, name: 'publishing.component.html.General', icon: 'fa-list' },
          { path: `${url}/objects`, name: 'publishing.component.html.Objects', icon: 'fa-object-group' },
        ],
      })),
  );
}
