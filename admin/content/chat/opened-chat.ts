import { inject } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { type Opened, opened } from '@velko/core/panes/opened';
import { type AppletObjectChat, OPEN_CHAT } from '@velko/records/applet-object-chat';
import { AppletObjectChatService } from './applet-object-chat.service';

/** The channel that an address names. */
export function openedChat(guid: () => string): Opened<AppletObjectChat> {
  const { applet, url } = inject(AppletArea);
  const service = inject(AppletObjectChatService);
  return opened(
    {
      url,
      get: (guid) => service.get(guid),
      holds: ({ appletId }) => appletId === applet().appletId,
      missingText: 'chat.component.ts.There is no such chat-channel',
    },
    guid,
    () => {
      const { appletId } = applet();
      const ids = { appletObjectChatId: 0, appletObjectChatGuid: '', appletId };
      return { ...ids, name: '', chatType: OPEN_CHAT, createdDate: '' };
    },
  );
}
