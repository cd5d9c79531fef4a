import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { FormField, minLength } from '@angular/forms/signals';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import { ChannelPicksComponent } from './channel-picks.component';
import { MessageFieldsComponent } from './message-fields.component';
import { messageRules, type MessageValues, newMessage, toMessageBody, toMessageValues } from './message-values';
import { promotionPlugin } from './promotion-plugin';
import { PromotionService } from './promotion.service';

const CONTENT = {
  path: 'content',
  name: 'promotion-message-detail.component.ts.Content',
  icon: 'fa-pencil-square-o',
};
const PROPERTIES = { path: 'properties', name: 'promotion-message-detail.component.ts.Properties', icon: 'fa-bars' };

interface Values extends MessageValues {
  /** The ids of the connections that it goes to. */
  Channels: readonly number[];
}

/** One message: what it says, where it goes and when. */
@Component({
  selector: 'promotion-message-detail',
  imports: [
    ChannelPicksComponent,
    DatePipe,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    MessageFieldsComponent,
    RouterLink,
    SavePaneComponent,
    TabFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './promotion-message-detail.component.html',
})
export class PromotionMessageDetailComponent {
  private readonly router = inject(Router);
  private readonly service = inject(PromotionService);
  private readonly translation = inject(TranslationService);
  protected readonly area = inject(AppletArea);
  private readonly plugin = promotionPlugin();

  /** "create" for a new message. */
  readonly guid = input.required<string>();
  /** The open tab. */
  readonly property = input.required<string>();

  private readonly returnUrl = computed(() => `${this.area.url()}/messages`);
  protected readonly message = opened(
    { url: this.returnUrl, get: (guid) => this.service.getMessage(guid) },
    this.guid,
    newMessage,
  );
  protected readonly isNew = this.message.isNew;
  protected readonly url = this.message.url;

  protected readonly isForApps = this.plugin.isForApps;
  protected readonly tabs = computed(() => (this.isNew() ? [CONTENT] : [CONTENT, PROPERTIES]));
  protected readonly tab = computed(() => (this.isNew() ? CONTENT.path : this.property()));
  protected readonly connectUrl = computed(() => `${this.area.url()}/connect`);
  protected readonly canEdit = computed(() => this.area.hasPermission(this.isNew() ? 'create' : 'edit'));

  protected readonly connections = loaded(this.plugin.scope, (scope) => this.service.getConnections(scope));
  /** A stored message stays with its kind of channel. */
  protected readonly choices = computed(() => {
    const channelId = this.message.value()?.appletMessageChannel?.messageChannelId;
    return this.connections.value()?.filter(({ messageChannelId }) => !channelId || messageChannelId === channelId);
  });

  protected readonly form = savedForm<Values>({
    record: this.url,
    refresh: this.message.refresh,
    stored: () => {
      const message = this.message.value() ?? newMessage();
      const id = message.appletMessageChannel?.appletMessageChannelId;
      return { ...toMessageValues(message), Channels: id ? [id] : [] };
    },
    rules: (message) => {
      messageRules(message);
      minLength(message.Channels, 1);
    },
    save: (values) => (this.isNew() ? this.create(values) : this.change(values)),
    success: () =>
      this.isNew()
        ? 'promotion-message-detail.component.ts.The message has been created'
        : 'promotion-message-detail.component.ts.The message has been saved',
    saved: () => this.isNew() && this.router.navigateByUrl(this.returnUrl()),
    keptBelow: this.url,
  });

  constructor() {
    breadCrumbs(() => {
      const message = this.message.value();
      if (!message) return [];
      return [{ name: this.isNew() ? 'promotion-message-detail.component.ts.New message' : message.subject }];
    });
  }

  /** A message has one connection: each that was chosen gets its own. */
  private async create({ Channels, ...values }: Values): Promise<void> {
    const { appletId } = this.area.applet();
    const answers = await Promise.allSettled(
      Channels.map((id) =>
        this.service.saveMessage(
          toMessageBody(this.message.value()!, values, { AppletId: appletId, AppletMessageChannelId: id }),
        ),
      ),
    );
    const failed = answers.flatMap((answer, place) =>
      answer.status === 'rejected' ? { id: Channels[place]!, reason: answer.reason as Error } : [],
    );
    if (!failed.length) return;
    const [{ reason }] = failed as [(typeof failed)[0]];
    if (failed.length === Channels.length) throw reason;
    // The others have theirs: the next try is for these only.
    const ids = failed.map(({ id }) => id);
    this.form.fields.Channels().value.set(ids);
    const left = this.connections.value()!.filter(({ appletMessageChannelId: id }) => ids.includes(id));
    const text = 'promotion-message-detail.component.ts.The message has not been created for {{names}}';
    const names = left.map(({ name }) => name).join(', ');
    throw new Error(`${await this.translation.get(text, { names })}: ${await this.translation.get(reason.message)}`);
  }
  private async change({ Channels: [id], ...values }: Values): Promise<void> {
    const { appletId } = this.area.applet();
    const message = this.message.value()!;
    const body = toMessageBody(message, values, { AppletId: appletId, AppletMessageChannelId: id });
    const answer = await this.service.saveMessage(body);
    const appletMessageChannel = this.connections.value()!.find((each) => each.appletMessageChannelId === id);
    this.message.value.set({ ...message, ...answer, appletMessageChannel });
  }
}
