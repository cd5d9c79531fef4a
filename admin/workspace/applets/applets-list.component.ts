import { Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { loaded } from '@velko/core/lists/loaded';
import { listOf } from '@velko/core/lists/whole-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { Applet } from '@velko/records/applet';
import type { PermissionRight } from '@velko/records/plugin';
import { APP_CONFIG } from '../../app-config';
import { PageHeadComponent } from '../../shell/page-head.component';
import { AppletActions } from '../applet-actions';
import { type PictureItem, PictureListComponent } from '../picture-list.component';
import { publishedAddress } from '../published-address';
import { AppletCreateComponent } from './applet-create.component';

/** The admin's home: the applets of the subscription. */
@Component({
  selector: 'applets-list',
  imports: [PageHeadComponent, PictureListComponent, TranslatePipe],
  template: `
    <page-head />
    <main class="page">
      <picture-list list="AppletsList" [texts]="texts" [of]="all" [copy]="copy">
        @if (!appletService.isAdministrator()) {
          <p listEmpty class="fs-6 mt-2">
            {{
              'applet-create.component.html.You see applets here when somebody has given you rights to them' | translate
            }}
          </p>
        }
      </picture-list>
    </main>
  `,
})
export class AppletsListComponent {
  private readonly actions = inject(AppletActions);
  protected readonly appletService = inject(AppletService);
  private readonly auth = inject(AuthService);
  private readonly dialogs = inject(DialogService);
  private readonly router = inject(Router);
  private readonly appletUrl = inject(APP_CONFIG).appletUrl;

  protected readonly texts = {
    new: 'applet-create.component.html.New applet',
    fetching: 'applet-create.component.html.Fetching applets',
    empty: 'applet-create.component.html.No applets found',
    created: 'applet-create.component.html.Created',
    open: 'applet-create.component.html.Open applet',
    copy: 'applet-create.component.html.Copy applet',
    delete: 'applet-create.component.html.Delete applet',
  };
  private readonly applets = loaded(
    () => this.auth.user()?.subscriptionMember?.subscriptionMemberGuid,
    () => this.actions.getApplets(),
    [],
  );
  private readonly items = computed(() => this.applets.value().map((applet) => this.toItem(applet)));
  protected readonly all = {
    ...listOf(this.items, () => this.applets, { by: 'name' }),
    can: (right: PermissionRight) => right !== 'create' || this.appletService.isAdministrator(),
    create: () => this.create(),
    delete: (item: PictureItem) => this.delete(item),
  };

  constructor() {
    breadCrumbs(() => [{ name: 'applet-create.component.html.Applets', url: '/applets' }]);
  }

  protected readonly copy = async (item: PictureItem): Promise<void> => {
    if (await this.actions.copy(this.appletOf(item))) this.applets.reload();
  };
  private async create(): Promise<void> {
    const guid = await this.dialogs.open<string>(AppletCreateComponent);
    if (guid) await this.router.navigate(['/applets', guid]);
  }
  private async delete(item: PictureItem): Promise<void> {
    if (await this.actions.delete(this.appletOf(item))) this.applets.reload();
  }

  private appletOf({ guid }: PictureItem): Applet {
    return this.applets.value().find(({ appletGuid }) => appletGuid === guid)!;
  }
  private toItem(applet: Applet): PictureItem {
    return {
      guid: applet.appletGuid,
      name: applet.name,
      createdDate: applet.createdDate,
      link: `/applets/${applet.appletGuid}`,
      publishedAddress: publishedAddress(this.appletUrl, applet),
      picture: applet.coverImageLandscapeThumbnail,
      logo: applet.icon,
      color: applet.secondaryColor,
      textColor: applet.secondaryTextColor,
      canDelete: this.appletService.hasPermission(applet, 'delete'),
    };
  }
}
