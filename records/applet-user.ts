import type { Applet } from './applet';
import type { User } from './user';

/** A person's access to one applet; an invitation to it until the person has answered. */
export interface AppletUser {
  appletUserId: number;
  appletUserGuid: string;
  appletId: number;
  /** 0 while the person has no account. */
  userId: number;
  isActive: boolean;
  createdDate: string;
  invitationDate?: string | null;
  invitationAcceptedDate?: string | null;
  invitationDeclinedDate?: string | null;
  applet?: Applet;
  user?: User;
  invitor?: User | null;
}
