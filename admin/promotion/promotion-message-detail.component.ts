import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { FormField, validate } from '@angular/forms/signals';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { isPerhapsMade } from '@velko/core/api/api-failure';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import type { AppletMessage } from '@velko/records/message-channel';
import { AppletMessageChannelService } from './applet-message-channel.service';
import { AppletMessageService } from './applet-message.service';
import { ChannelPicksComponent } from './channel-picks.component';
import { MessageFieldsComponent } from './message-fields.component';
import { messageRules, type MessageValues, newMessage, toMessageValues } from './message-values';
import { promotionPlugin } from './promotion-plugin';

const CONTENT = {
  path: 'content',
  name: 'promotion-message-detail.component.ts.Content',
  icon: 'fa-pencil-square-o',
};
const PROPERTIES = { path: 'properties', name: 'promotion-message-detail.component.ts.Properties', icon: 'fa-bars' };

interface Values extends MessageValues {
  /** The ids of the connections that it goes to. */
  channels: readonly number[];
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
  private readonly channels = inject(AppletMessageChannelService);
  private readonly service = inject(AppletMessageService);
  private readonly translation = inject(TranslationService);
  protected readonly area = inject(AppletArea);
  private readonly plugin = promotionPlugin();

  /** "create" for a new message. */
  readonly guid = input.required<string>();
  /** The open tab. */
  readonly property = input.required<string>();

  protected readonly message = opened(
    { url: () => `${this.area.url()}/messages`, get: (guid) => this.service.get(guid) },
    this.guid,
    newMessage,
  );
  protected readonly isNew = this.message.isNew;
  protected readonly url = this.message.url;

  protected readonly isForApps = this.plugin.isForApps;
  protected readonly tabs = computed(() => (this.isNew() ? [CONTENT] : [CONTENT, PROPERTIES]));
  protected readonly tab = computed(() => (this.isNew() ? CONTENT.path : this.property()));
  protected readonly connectUrl = computed(() => `${this.area.url()}/connect`);

  protected readonly connections = loaded(this.plugin.scope, (scope) => this.channels.getConnections(scope));
  /** A stored message stays with its kind of channel. */
  protected readonly choices = computed(() => {
    const channelId = this.message.value()?.appletMessageChannel?.messageChannelId;
    return this.connections.value()?.filter(({ messageChannelId }) => !channelId || messageChannelId === channelId);
  });

  protected readonly form = recordForm<AppletMessage, Values>(this.message, {
    stored: () => {
      const message = this.message.value() ?? newMessage();
      const id = message.appletMessageChannel?.appletMessageChannelId;
      return { ...toMessageValues(message), channels: id ? [id] : [] };
    },
    rules: (message) => {
      messageRules(message);
      validate(message.channels, ({ value }) => (value().length ? undefined : { kind: 'required' }));
    },
    save: (values) => (this.isNew() ? this.create(values) : this.change(values)),
    keptBelow: this.url,
    created: 'promotion-message-detail.component.ts.The message has been created',
    saved: 'promotion-message-detail.component.ts.The message has been saved',
  });

  constructor() {
    breadCrumbs(() =>
      recordCrumb(this.message, 'promotion-message-detail.component.ts.New message', ({ subject }) => subject),
    );
  }

  /** A message has one connection: each that was chosen gets its own. */
  private async create({ channels, ...values }: Values): Promise<void> {
    const { appletId } = this.area.applet();
    const answers = await Promise.allSettled(
      channels.map((appletMessageChannelId) =>
        this.service.save({ appletId, appletMessageChannelId, appletMessageId: 0, ...values }),
      ),
    );
    const failed = answers.flatMap((answer, place) =>
      answer.status === 'rejected' ? { id: channels[place]!, reason: answer.reason as Error } : [],
    );
    if (!failed.length) return;
    const [{ reason }] = failed as [(typeof failed)[0]];
    if (failed.length === channels.length) throw reason;
    // The others have theirs: the next try is for these only.
    const ids = failed.map(({ id }) => id);
    this.form.fields.channels().value.set(ids);
    if (isPerhapsMade(reason)) throw reason; // posted once more, all the world would read it twice
    const left = this.connections.value()!.filter(({ appletMessageChannelId: id }) => ids.includes(id));
    const text = 'promotion-message-detail.component.ts.The message has not been created for {{names}}';
    const names = left.map(({ name }) => name).join(', ');
    throw new Error(`${await this.translation.get(text, { names })}: ${await this.translation.get(reason.message)}`);
  }
  private async change({ channels: [id], ...values }: Values): Promise<Partial<AppletMessage>> {
    const { appletId } = this.area.applet();
    const { appletMessageId, appletMessageGuid } = this.message.record();
    const ids = { appletId, appletMessageId, appletMessageGuid, appletMessageChannelId: id };
    const stored = await this.service.save({ ...ids, ...values });
    return {
      ...stored,
      appletMessageChannel: this.connections.value()!.find((each) => each.appletMessageChannelId === id),
    };
  }
}
