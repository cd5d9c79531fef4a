import { Component, inject, input, model } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import type { AppletObjectChat } from '@velko/records/applet-object-chat';
import { NameFieldComponent } from './name-field.component';

/** Which of the applet's chats a widget shows. */
@Component({
  selector: 'chat-widget',
  imports: [CheckControlComponent, NameFieldComponent],
  template: `
    <name-field
      label="chat-widget.component.html.Chat"
      [widget]="widget()"
      [records]="chats.value()"
      [(name)]="chatName"
    />
    <check-control text="chat-widget.component.html.Show bot messages" [(checked)]="showBotMessages" />
  `,
})
export class ChatWidgetEditorComponent implements WidgetEditor {
  private readonly api = inject(ApiService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();

  protected readonly chatName = setting<string | null>(this.widget, 'chatName', null);
  protected readonly showBotMessages = setting(this.widget, 'showBotMessages', true);
  protected readonly chats = loaded(
    () => this.applet().appletGuid,
    (guid) => this.api.get<AppletObjectChat[]>(address`api/appletobjectchats/${guid}`),
    [],
  );
}
