import { Component, computed, inject, input } from '@angular/core';
import { required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { type AppletObjectChat, OPEN_CHAT } from '@velko/records/applet-object-chat';
import { AppletObjectChatService } from './applet-object-chat.service';
import { ChatUsersComponent } from './chat-users.component';

/** One chat channel: its name, or those who take part in it. */
@Component({
  selector: 'chat-detail',
  imports: [ChatUsersComponent, FormFieldComponent, LoadingStateComponent, SavePaneComponent, TabFrameComponent],
  template: `
    @if (chat.value(); as stored) {
      @if (property() === 'users' && !chat.isNew()) {
        <chat-users [chat]="stored" />
      } @else {
        <tab-frame active="properties" [tabs]="tabs" [url]="chat.url()">
          <save-pane
            notice="chat-detail.component.html.You are missing permission to edit this chat."
            [saving]="form"
            [canEdit]="canSave()"
          >
            <form-field label="chat-detail.component.html.Name" [field]="form.fields.Name" [hint]="nameHint()" />
          </save-pane>
        </tab-frame>
      }
    } @else {
      <loading-state text="chat.component.html.Fetching chat-channel" [of]="chat" />
    }
  `,
})
export class ChatDetailComponent {
  private readonly router = inject(Router);
  private readonly service = inject(AppletObjectChatService);
  protected readonly area = inject(AppletArea);

  /** From the address; "create" for a new channel. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();

  protected readonly tabs = [{ path: 'properties', name: 'chat-detail.component.ts.Properties', icon: 'fa-bars' }];
  protected readonly chat = opened(
    { url: () => this.area.url(), get: (guid) => this.service.getChat(guid, this.area.applet()) },
    this.guid,
    (): AppletObjectChat => {
      const { appletId } = this.area.applet();
      const ids = { appletObjectChatId: 0, appletObjectChatGuid: '', appletId };
      return { ...ids, name: '', chatType: OPEN_CHAT, createdDate: '' };
    },
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.chat.isNew() ? 'create' : 'edit'));
  protected readonly form = savedForm({
    record: this.guid,
    stored: () => ({ Name: this.chat.value()?.name ?? '' }),
    rules: ({ Name }) => required(Name),
    save: ({ Name }) => this.save(Name),
    saved: () => this.chat.isNew() && this.router.navigateByUrl(this.area.url()),
    success: () =>
      this.chat.isNew()
        ? 'chat-detail.component.ts.The chat has been created'
        : 'chat-detail.component.ts.The chat has been saved',
  });
  protected readonly nameHint = renamingHint(
    () => this.chat.value()?.name,
    () => this.form.fields.Name(),
  );

  constructor() {
    breadCrumbs(() => {
      if (this.chat.isNew()) return [{ name: 'chat-detail.component.ts.New chat-channel' }];
      return this.chat.value() ? [{ name: this.chat.value()!.name }] : [];
    });
  }

  private async save(Name: string): Promise<void> {
    const { appletObjectChatId, appletObjectChatGuid, appletId, chatType } = this.chat.value()!;
    const body = { AppletId: appletId, AppletObjectChatId: appletObjectChatId, Name, ChatType: chatType };
    const answer = appletObjectChatGuid
      ? await this.service.putChat(appletObjectChatGuid, body)
      : await this.service.postChat(body);
    this.chat.value.update((chat) => ({ ...chat!, ...answer, name: Name }));
  }
}
