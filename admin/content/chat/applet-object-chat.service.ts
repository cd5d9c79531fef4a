import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectChat, AppletObjectChatUser } from '@velko/records/applet-object-chat';

export interface ChatBody {
  readonly AppletId: number;
  readonly AppletObjectChatId: number;
  readonly Name: string;
  readonly ChatType: number;
}

/** The client of an applet's chat channels and of who takes part in them. */
@Injectable({ providedIn: 'root' })
export class AppletObjectChatService {
  private readonly api = inject(ApiService);

  getChats(appletGuid: string): Promise<AppletObjectChat[]> {
    return this.api.get(address`api/appletobjectchats/${appletGuid}`);
  }
  /** A channel is found under its own applet only: the rights on that one are asked. */
  async getChat(appletObjectChatGuid: string, { appletId }: Applet): Promise<AppletObjectChat> {
    const chat = await this.api.get<AppletObjectChat | null>(
      address`api/appletobjectchats/details/${appletObjectChatGuid}`,
    );
    if (chat?.appletId !== appletId) throw new Error('chat.component.ts.There is no such chat-channel');
    return chat;
  }
  postChat(chat: ChatBody): Promise<AppletObjectChat> {
    return this.api.post('api/appletobjectchats', chat);
  }
  putChat(appletObjectChatGuid: string, chat: ChatBody): Promise<AppletObjectChat> {
    return this.api.put(address`api/appletobjectchats/${appletObjectChatGuid}`, { ...chat, appletObjectChatGuid });
  }
  deleteChat(appletObjectChatGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectchats/${appletObjectChatGuid}`);
  }

  getUsers(appletObjectChatGuid: string): Promise<AppletObjectChatUser[]> {
    const includes = query({ includes: 'SubscriptionMember' });
    return this.api.get(address`api/appletobjectchatusers/${appletObjectChatGuid}` + includes);
  }
  deleteUser(appletObjectChatUserGuid: string): Promise<void> {
    return this.api.delete(address`api/appletobjectchatusers/${appletObjectChatUserGuid}`);
  }
}
