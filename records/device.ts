import type { Applet } from './applet';

/** An applet that a phone follows. */
export interface DeviceApplet {
  deviceAppletGuid: string;
  appletId: number;
  applet?: Applet;
}
interface DeviceMessage {
  deviceMessageGuid?: string;
  subject: string;
  content: string;
  sentDate: string;
  url?: string | null;
}
/** A registered phone. */
export interface Device {
  deviceId: number;
  deviceGuid: string;
  platform: string;
  appId: string;
  appVersion: string;
  startAppletId?: number | null;
  startApplet?: Applet | null;
  applets: DeviceApplet[];
  messages: DeviceMessage[];
}
