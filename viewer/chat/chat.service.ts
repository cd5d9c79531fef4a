import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { unlessGone } from '@velko/core/api/until-gone';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import type {
  AppletObjectChatMessage,
  AppletObjectChatMessageFile,
  AppletObjectChatUser,
} from '@velko/records/applet-object-chat';

interface ChatUserBody {
  AppletObjectChatId: number;
  Name: string;
  DeviceId: number | null;
  SubscriptionMemberId: number | null;
}
interface ChatMessageBody {
  AppletObjectChatId: number;
  AppletObjectChatUserId: number;
  Message: string;
  /** As their uploads answered them. */
  Files: readonly AppletObjectChatMessageFile[];
}
const includes = query({ includes: 'Files' });

/** What a conversation reads and writes. */
@Injectable({ providedIn: 'root' })
export class ChatService {
  private readonly reads = inject(WidgetReads);
  private readonly api = inject(ApiService);

  getUsers(appletObjectChatGuid: string): Promise<AppletObjectChatUser[]> {
    return this.reads.get(address`api/appletobjectchatusers/${appletObjectChatGuid}`);
  }
  /** Nothing for a participant who has been removed. */
  getUser(appletObjectChatUserGuid: string): Promise<AppletObjectChatUser | null | undefined> {
    return unlessGone(this.reads.get(address`api/appletobjectchatusers/details/${appletObjectChatUserGuid}`));
  }
  /** As whom a member takes part in a channel; null for one who has not joined it. */
  getMemberUser(subscriptionMemberGuid: string, appletObjectChatGuid: string): Promise<AppletObjectChatUser | null> {
    const path = address`api/appletobjectchatusers/details/${subscriptionMemberGuid}`;
    return this.reads.get(path + query({ appletObjectChatGuid }));
  }
  postUser(user: ChatUserBody): Promise<AppletObjectChatUser> {
    return this.api.post('api/appletobjectchatusers', user);
  }
  getMessages(appletObjectChatGuid: string): Promise<AppletObjectChatMessage[]> {
    return this.reads.get(address`api/appletobjectchatmessages/${appletObjectChatGuid}` + includes);
  }
  getMessage(appletObjectChatMessageGuid: string): Promise<AppletObjectChatMessage> {
    return this.reads.get(address`api/appletobjectchatmessages/details/${appletObjectChatMessageGuid}` + includes);
  }
  postMessage(message: ChatMessageBody): Promise<AppletObjectChatMessage> {
    return this.api.post('api/appletobjectchatmessages', message);
  }
}
