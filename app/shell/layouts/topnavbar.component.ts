import {
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PageFrame } from '@velko/viewer/page/page-frame';
import { AppletObjectsMenuComponent } from '../menus/applet-objects-menu.component';
import { LogoMenuComponent } from '../menus/logo-menu.component';
import { FrameParts } from './frame-parts';

const OVERFLOW = 'menu-overflow';

/** The bar above the page. When its menu doesn't fit, stylesheets show the button that opens the side navigation instead. */
@Component({
  selector: 'topnavbar',
  imports: [AppletObjectsMenuComponent, LogoMenuComponent, TranslatePipe],
  template: `
    <nav class="navbar navbar-static-top white-bg" role="navigation">
      <div #header class="navbar-header">
        @if (parts.shows('navigation')) {
          <button
            #toggle
            type="button"
            class="minimalize-styl-2 btn btn-primary"
            [attr.aria-label]="'topnavbar.component.html.Menu' | translate"
            [attr.aria-expanded]="frame.isNavigationOpen()"
            (mousedown)="$event.preventDefault()"
            (click)="onToggle(toggle)"
          >
            <i class="fa fa-bars"></i>
          </button>
        }
        @if (parts.applet(); as applet) {
          @if (parts.shows('topnavbarLogoMenu')) {
            <logo-menu class="logo-menu" />
          }
          @if (parts.shows('topnavbarMenu')) {
            <applet-objects-menu
              class="applet-objects-menu"
              [applet]="applet"
              viewMode="ul-horizontal"
              id="Topnavbar"
            />
          }
        }
      </div>
    </nav>
  `,
})
export class TopnavbarComponent {
  protected readonly frame = inject(PageFrame);
  protected readonly parts = inject(FrameParts);
  private readonly header = viewChild.required<ElementRef<HTMLElement>>('header');
  /** How wide the bar must be for its menu. Kept, since a menu that doesn't fit may be hidden. */
  private readonly neededWidth = signal(0);

  constructor() {
    const sizes = new ResizeObserver(() => this.measure());
    afterRenderEffect(() => {
      this.parts.applet();
      untracked(() => this.neededWidth.set(0));
      sizes.disconnect();
      const { nativeElement: header } = this.header();
      for (const element of [header, ...header.children]) sizes.observe(element);
    });
    inject(DestroyRef).onDestroy(() => {
      sizes.disconnect();
      document.body.classList.remove(OVERFLOW);
    });
  }

  protected onToggle(toggle: HTMLElement): void {
    if (!this.frame.isNavigationOpen()) toggle.focus(); // this is where the keyboard comes back to
    this.frame.toggleNavigation();
  }

  private measure(): void {
    const { clientWidth, scrollWidth } = this.header().nativeElement;
    if (scrollWidth > clientWidth) this.neededWidth.set(scrollWidth);
    document.body.classList.toggle(OVERFLOW, this.neededWidth() > clientWidth);
  }
}
