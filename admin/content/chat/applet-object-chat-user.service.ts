import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectChatUser } from '@velko/records/applet-object-chat';

/** The client of those who take part in a chat channel. */
@Injectable({ providedIn: 'root' })
export class AppletObjectChatUserService extends RecordClient<AppletObjectChatUser, 'appletObjectChatUserGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletobjectchatusers', guid: 'appletObjectChatUserGuid' });
  }
}
