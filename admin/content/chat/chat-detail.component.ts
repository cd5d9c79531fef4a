import { Component, inject, input } from '@angular/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { recordCrumb } from '@velko/core/panes/opened';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { AppletObjectChatService } from './applet-object-chat.service';
import { ChatUsersComponent } from './chat-users.component';
import { openedChat } from './opened-chat';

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
          <save-pane notice="chat-detail.component.html.You are missing permission to edit this chat." [saving]="form">
            <form-field label="chat-detail.component.html.Name" [field]="form.fields.name" [hint]="nameHint()" />
          </save-pane>
        </tab-frame>
      }
    } @else {
      <loading-state text="chat.component.html.Fetching chat-channel" [of]="chat" />
    }
  `,
})
export class ChatDetailComponent {
  private readonly service = inject(AppletObjectChatService);

  /** From the address; "create" for a new channel. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();

  protected readonly tabs = [{ path: 'properties', name: 'chat-detail.component.ts.Properties', icon: 'fa-bars' }];
  protected readonly chat = openedChat(this.guid);
  protected readonly form = recordForm(this.chat, {
    stored: () => ({ name: this.chat.value()?.name ?? '' }),
    rules: ({ name }) => required(name),
    save: ({ name }) => {
      const { appletObjectChatId, appletObjectChatGuid, appletId, chatType } = this.chat.record();
      return this.service.save({ appletObjectChatId, appletObjectChatGuid, appletId, name, chatType });
    },
    created: 'chat-detail.component.ts.The chat has been created',
    saved: 'chat-detail.component.ts.The chat has been saved',
  });
  protected readonly nameHint = renamingHint(
    () => this.chat.value()?.name,
    () => this.form.fields.name(),
  );

  constructor() {
    breadCrumbs(() => recordCrumb(this.chat, 'chat-detail.component.ts.New chat-channel', ({ name }) => name));
  }
}
