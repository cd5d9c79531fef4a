import type { AppletObject } from './applet-object';

/** A programme that a TV player repeats for ever. */
export interface AppletTVChannel {
  appletTVChannelId: number;
  appletTVChannelGuid: string;
  appletId: number;
  name: string;
  createdDate?: string;
  items?: AppletTVChannelItem[];
}
/** Shows one object, or one after the other all that carry its tags. */
export interface AppletTVChannelItem {
  appletTVChannelItemId: number;
  appletTVChannelItemGuid: string;
  appletTVChannelId: number;
  /** Whose objects it shows. */
  appletId?: number | null;
  appletObjectId?: number | null;
  object?: AppletObject | null;
  /** Joined by ",". */
  tags?: string | null;
  taggedObjects?: AppletObject[] | null;
  /** Seconds for which each object stays on screen. */
  length: number;
  transition: number;
  sortOrder: number;
}

export const Transition = { SlideUp: 1, SlideRight: 2, SlideDown: 3, SlideLeft: 4, FadeIn: 5 } as const;
