import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectChat } from '@velko/records/applet-object-chat';

/** The client of an applet's chat channels. */
@Injectable({ providedIn: 'root' })
export class AppletObjectChatService extends RecordClient<AppletObjectChat, 'appletObjectChatGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletobjectchats', guid: 'appletObjectChatGuid' });
  }
}
