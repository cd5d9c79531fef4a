import { Component, computed, ElementRef, inject, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageFrame } from '@velko/viewer/page/page-frame';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { AppletObjectsMenuComponent } from '../menus/applet-objects-menu.component';
import { AppletVersionsMenuComponent } from '../menus/applet-versions-menu.component';
import { LogoMenuComponent } from '../menus/logo-menu.component';
import { SystemMenuComponent } from '../menus/system-menu.component';
import { FrameParts } from './frame-parts';

/** The side navigation: a column, or a drawer that is opened over the page. */
@Component({
  selector: 'navigation',
  imports: [
    AppletObjectsMenuComponent,
    AppletVersionsMenuComponent,
    LogoMenuComponent,
    SystemMenuComponent,
    TranslatePipe,
  ],
  template: `
    <nav
      class="navbar-default navbar-static-side"
      role="navigation"
      [attr.aria-label]="'topnavbar.component.html.Menu' | translate"
    >
      <div id="side-menu" class="sidebar-collapse" tabindex="-1">
        @if (parts.shows('navigationLogoMenu')) {
          <logo-menu class="logo-menu" />
        }
        @if (parts.applet(); as applet) {
          @if (parts.shows('navigationMenu')) {
            <applet-objects-menu
              class="applet-objects-menu"
              [applet]="applet"
              viewMode="ul-vertical"
              [linkLevels]="5"
              id="Navigation"
            />
          }
          @if (parts.shows('navigationVersionsMenu') && hasVersions()) {
            <applet-versions-menu class="applet-versions-menu" />
          }
        }
        @if (parts.shows('navigationSystemMenu')) {
          <system-menu class="system-menu" [applet]="parts.applet()" id="Navigation" />
        }
      </div>
    </nav>
  `,
  styles: '.sidebar-collapse { outline: none; }',
  host: {
    '(click)': 'onClick($event)',
    '(focusout)': 'onFocusOut($event)',
    '(document:keydown.escape)': 'frame.isNavigationOpen() ? frame.toggleNavigation() : undefined',
  },
})
export class NavigationComponent {
  protected readonly frame = inject(PageFrame);
  private readonly globals = inject(AppGlobals);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  protected readonly parts = inject(FrameParts);

  /** Something in the open drawer has been chosen; it has closed. */
  readonly chosen = output<void>();
  protected readonly hasVersions = computed(() => !!this.globals.mainApplet()?.versions?.length);

  /** An entry that opens no address, such as that of the camera, leaves the drawer as it is. */
  protected onClick({ target, defaultPrevented }: Event): void {
    const isChoice = target instanceof Element && target.closest('a') && !defaultPrevented;
    if (!isChoice || !this.frame.isNavigationOpen()) return;
    this.frame.hideSideMenu();
    this.chosen.emit();
  }
  /** Whoever leaves the drawer with the keyboard would else walk about behind it. */
  protected onFocusOut({ relatedTarget }: FocusEvent): void {
    if (relatedTarget instanceof Node && !this.host.contains(relatedTarget)) this.frame.hideSideMenu();
  }
}
