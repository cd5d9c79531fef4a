import { DatePipe } from '@angular/common';
import { Component, computed, DestroyRef, effect, inject, signal, ViewEncapsulation } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { AddMenuComponent, type Candidate } from '@velko/core/lists/add-menu.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { listOf } from '@velko/core/lists/whole-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { type AppletMessageChannel, channelKinds, type MessageChannel } from '@velko/records/message-channel';
import { AppletMessageChannelService } from './applet-message-channel.service';
import { portalIcon } from './portal-icon';
import { promotionPlugin } from './promotion-plugin';
import { type SocialAccount, SocialAuthorization } from './social-authorization';
import { SocialPlacesDialogComponent } from './social-places-dialog.component';

const RETURN_DELAY = 2000;

/** The apps or social accounts that an applet's messages can go to. */
@Component({
  selector: 'promotion-connect',
  imports: [AddMenuComponent, DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './promotion-connect.component.html',
  styleUrl: './channels.css',
  encapsulation: ViewEncapsulation.None,
})
export class PromotionConnectComponent {
  private readonly authorization = inject(SocialAuthorization);
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);
  private readonly query = inject(ActivatedRoute).snapshot.queryParams;
  private readonly router = inject(Router);
  private readonly screen = inject(DestroyRef);
  private readonly service = inject(AppletMessageChannelService);
  protected readonly area = inject(AppletArea);
  private readonly plugin = promotionPlugin();

  protected readonly isForApps = this.plugin.isForApps;
  protected readonly kinds = channelKinds;
  protected readonly portalIcon = portalIcon;

  /** What can be connected at all. */
  private readonly messageChannels = loaded(this.plugin.scope, (scope) => this.service.getMessageChannels(scope));
  private readonly connections = loaded(this.plugin.scope, (scope) => this.service.getConnections(scope));
  private readonly lists = [this.messageChannels, this.connections];
  private readonly isRead = computed(() => this.lists.every((list) => list.value()));
  private readonly reading = {
    isLoading: computed(() => this.lists.some((list) => list.isLoading())),
    hasFailed: computed(() => this.lists.some((list) => list.hasFailed())),
    reload: () => this.lists.forEach((list) => list.reload()),
  };
  protected readonly all = listOf(
    () => (this.isRead() ? this.connections.value()! : []),
    () => this.reading,
    { by: 'name' },
  );
  /** An answer of a network is being dealt with: nothing else is connected meanwhile. */
  private readonly isReturning = signal(Object.keys(this.query).length > 0);
  protected readonly canConnect = computed(
    () => this.isRead() && !this.isReturning() && this.area.hasPermission('create'),
  );
  protected readonly candidates = computed<readonly Candidate[]>(() =>
    sortBy(this.getValidChannels(), 'name').map(({ messageChannelId, channelType, name }) => {
      const { icon, color } = channelKinds[channelType]!;
      return { id: messageChannelId, name, icon, color, picture: icon ? undefined : portalIcon };
    }),
  );

  constructor() {
    breadCrumbs(() => [{ name: 'promotion-connect.component.ts.Connect' }]);
    effect((onCleanup) => {
      if (!this.isRead() || !this.isReturning()) return;
      // Whoever comes back sees first where that is.
      const timer = setTimeout(() => void this.onInitReady(), RETURN_DELAY);
      onCleanup(() => clearTimeout(timer));
    });
  }

  /** An app can be connected once, where it exists; social accounts any number of times. */
  private getValidChannels(): readonly MessageChannel[] {
    if (!this.isRead()) return [];
    const connected = this.connections.value()!.map(({ messageChannelId }) => messageChannelId);
    const installed = this.area.applet().plugins?.map(({ plugin }) => plugin?.selector);
    return this.messageChannels.value()!.filter(({ channelType, messageChannelId }) => {
      const kind = channelKinds[channelType];
      if (!kind?.plugin) return !!kind;
      return installed?.includes(kind.plugin) && !connected.includes(messageChannelId);
    });
  }

  protected readonly onConnect = async ({ id }: Candidate): Promise<boolean> => {
    const channel = this.messageChannels.value()!.find(({ messageChannelId }) => messageChannelId === id)!;
    if (this.isForApps()) return this.save(channel, channel.name);
    await this.notifications.report(this.authorization.leave(channel.channelType, `${this.area.url()}/connect`));
    return false; // it can be chosen again
  };
  protected async onDisconnect(connection: AppletMessageChannel): Promise<void> {
    const { name, messageChannel } = connection;
    const isSure = await this.dialogs.confirm({
      title: 'promotion-connect.component.html.Do you want to disconnect {{name}}?',
      values: { name },
      text: 'confirm-dialog.component.html.This cannot be undone.',
      icon: channelKinds[messageChannel?.channelType ?? 0]?.icon,
      isDestructive: true,
    });
    if (!isSure) return;
    const success = this.isForApps()
      ? 'promotion-connect.component.ts.The app has been disconnected'
      : 'promotion-connect.component.ts.The account has been disconnected';
    if (await this.notifications.report(this.service.delete(connection), success)) {
      this.connections.value.update((all) => all?.filter((each) => each !== connection));
    }
  }

  private async save(channel: MessageChannel, name: string, account?: SocialAccount, token = ''): Promise<boolean> {
    const { messageChannelId } = channel;
    const { appletId } = this.area.applet();
    // Only the backend keeps the token. Apps have none.
    const access = { accessToken: token, accessTokenExpires: account?.expires ?? '' };
    const request = this.service.post({ messageChannelId, appletId, name, ...access });
    const success = this.isForApps()
      ? 'promotion-connect.component.ts.The app has been connected'
      : 'promotion-connect.component.ts.The account has been connected';
    const isDone = await this.notifications.report(request, success);
    if (isDone) {
      const connection = { ...(await request), messageChannel: channel };
      this.connections.value.update((all = []) => [...all, connection]);
    }
    return isDone;
  }

  /** The browser may have come back from a network's page. */
  private async onInitReady(): Promise<void> {
    const consent = this.authorization.takeConsent(this.query);
    // What the network has added to the address is of use once only.
    await this.router.navigate([this.area.url(), 'connect'], { replaceUrl: true });
    const channel = this.messageChannels.value()!.find(({ channelType }) => channelType === consent?.channelType);
    try {
      if (consent && channel) await this.connectAccount(channel, await this.authorization.exchange(consent));
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
    this.isReturning.set(false);
  }
  private async connectAccount(channel: MessageChannel, account: SocialAccount): Promise<void> {
    const { places } = account;
    if (!places) {
      await this.save(channel, account.name, account, account.token());
      return;
    }
    if (this.screen.destroyed) return;
    await this.dialogs.open(SocialPlacesDialogComponent, (dialog: SocialPlacesDialogComponent) => {
      dialog.channelType.set(channel.channelType);
      dialog.places.set(places);
      dialog.connect.set((place) => this.save(channel, place.name, account, account.token(place)));
    });
  }
}
