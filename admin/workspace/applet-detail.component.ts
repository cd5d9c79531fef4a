import { Component, computed, DestroyRef, inject, viewChildren } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { closeMenusOnLeaving } from '@velko/core/routing/close-menus';
import { distinctUntilChanged, filter, map, skip, startWith } from 'rxjs';
import { APP_CONFIG } from '../app-config';
import { PageHeadComponent } from '../shell/page-head.component';
import { AppletActions } from './applet-actions';
import { AppletDestinations } from './applet-destinations';
import { AppletWorkspace } from './applet-workspace';
import { publishedAddress } from './published-address';

/** The page of one applet: the way to its features, what can be done with the whole applet, and the open feature. */
@Component({
  selector: 'profile-detail',
  imports: [
    LoadingStateComponent,
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    PageHeadComponent,
    RouterLink,
    RouterLinkActive,
    RouterOutlet,
    TranslatePipe,
  ],
  templateUrl: './applet-detail.component.html',
})
export class AppletDetailComponent {
  private readonly actions = inject(AppletActions);
  private readonly destinations = inject(AppletDestinations).all;
  private readonly router = inject(Router);
  private readonly config = inject(APP_CONFIG);
  private readonly unsavedWork = inject(UnsavedWorkService);
  protected readonly workspace = inject(AppletWorkspace);

  protected readonly applet = this.workspace.applet;
  /** An address is looked up anew to try it again. */
  protected readonly reading = {
    hasFailed: this.workspace.hasFailed,
    reload: () => void this.router.navigateByUrl(this.router.url, { onSameUrlNavigation: 'reload' }),
  };
  protected readonly tiles = computed(() => this.destinations().filter(({ hasTile }) => hasTile));
  protected readonly publishedAddress = computed(() => publishedAddress(this.config.appletUrl, this.applet()));
  /** Asked for anew with each new record: a changed icon may have kept its address. */
  protected readonly icon = computed(() => this.applet().icon && `${this.applet().icon}?${Date.now()}`);

  private readonly menus = viewChildren(NgbDropdown);

  constructor() {
    closeMenusOnLeaving(this.menus);
    breadCrumbs(() =>
      this.workspace.isOpen() ? [] : [{ name: 'applet-create.component.html.Applets', url: '/applets' }],
    );
    inject(DestroyRef).onDestroy(() => this.workspace.close());
    // Going deeper or back up shows what is stored by now; going sideways keeps what is there.
    const depth = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      startWith(undefined),
      map(() => this.router.url.split('/').length),
      distinctUntilChanged(),
      skip(1),
    );
    depth.pipe(takeUntilDestroyed()).subscribe(() => void this.workspace.reload());
  }

  protected async onCopyApplet(): Promise<void> {
    await this.actions.copy(this.applet());
  }
  protected async onImportObjects(): Promise<void> {
    if (await this.actions.importObjects(this.applet())) this.workspace.objectsImported();
  }
  protected async onDeleteApplet(): Promise<void> {
    if (!(await this.actions.delete(this.applet()))) return;
    this.unsavedWork.discard();
    await this.router.navigate([this.config.startRoute]);
  }
}
