import { Component, computed, ElementRef, inject, input } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import type { Applet } from '@velko/records/applet';
import { AppletMenuService } from './applet-menu.service';
import { MenuCarouselComponent } from './menu-carousel.component';
import { MenuEntries } from './menu-entries';
import { MenuItemsComponent } from './menu-items.component';
import { MenuLinkComponent } from './menu-link.component';
import { MenuObjectsComponent } from './menu-objects.component';
import { ObjectLinkComponent } from './object-link.component';

/** The way through an applet: a tree, a bar whose levels drop down, or a strip of the first level. */
@Component({
  selector: 'applet-objects-menu',
  imports: [
    LoaderComponent,
    MenuCarouselComponent,
    MenuItemsComponent,
    MenuLinkComponent,
    MenuObjectsComponent,
    ObjectLinkComponent,
  ],
  template: `
    @if (menu.isLoading()) {
      <loader class="data-loader" [loaderType]="loaderType()" [text]="loadingText()" />
    } @else if (nodes().length) {
      @if (viewMode() === 'swiper') {
        <menu-carousel class="menu-carousel">
          @for (entry of slides(); track entry) {
            @if (isBuilt()) {
              <div class="menu-item"><menu-link [entry]="entry" /></div>
            } @else {
              <div [class.active]="entries.isActive(entry)">
                <a [objectLink]="entry">{{ entry.name }}</a>
              </div>
            }
          }
        </menu-carousel>
      } @else if (isBuilt()) {
        <menu-items [nodes]="nodes()" [viewMode]="viewMode()" />
      } @else {
        <ul class="nav" [class]="viewMode()" [id]="'AppletObjectsMenu' + id()" [menuObjects]="nodes()"></ul>
      }
    }
  `,
  host: { '(document:click)': 'onClick($event)', '(keydown.escape)': 'onEscape()' },
})
export class AppletObjectsMenuComponent {
  private readonly auth = inject(AuthService);
  protected readonly entries = inject(MenuEntries);
  private readonly host: HTMLElement = inject(ElementRef).nativeElement;
  private readonly menus = inject(AppletMenuService);

  readonly applet = input<Applet | null>();
  readonly viewMode = input<'swiper' | 'ul-vertical' | 'ul-horizontal'>('swiper');
  /** How many levels of objects and their links show where the applet has no menu of its own. */
  readonly linkLevels = input(0);
  /** Keeps the ids of several menus on a page apart. */
  readonly id = input('');
  readonly loaderType = input('circles');
  readonly loadingText = input('applet-objects-menu.component.ts.Loading menu');

  /** Not the whole sign-in: its token is renewed every hour. */
  private readonly person = computed(() => this.auth.currentUser()?.profile.sub);
  private readonly source = computed(() => {
    const applet = this.applet();
    return applet ? { applet, linkLevels: this.linkLevels(), person: this.person() } : undefined;
  });
  protected readonly menu = loaded(this.source, ({ applet, linkLevels }) => this.menus.getMenu(applet, linkLevels));
  protected readonly isBuilt = computed(() => this.menu.value()?.isBuilt);
  protected readonly nodes = computed(() => this.menu.value()?.nodes ?? []);
  protected readonly slides = computed(() =>
    this.nodes().flatMap(({ entries }) => entries.filter(({ address }) => address)),
  );

  /** A bar's open level lies over the page: it goes once somebody has chosen, or turned to something else. */
  protected onClick({ target }: Event): void {
    const toggle = target instanceof Element && target.closest('.btn-expand-menu-item');
    if (!toggle || !this.host.contains(toggle)) this.closeBar();
  }
  protected onEscape(): void {
    const toggle = this.host.querySelector<HTMLElement>('[aria-expanded="true"]');
    if (this.closeBar()) toggle?.focus();
  }

  private closeBar(): boolean {
    const open = this.viewMode() === 'ul-horizontal' ? this.nodes().filter(({ isOpen }) => isOpen()) : [];
    for (const { isOpen } of open) isOpen.set(false);
    return open.length > 0;
  }
}
