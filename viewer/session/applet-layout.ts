import type { Applet, PublishingChannel } from '@velko/records/applet';
import {
  defaultAppletLayout,
  type LayoutTemplate,
  type LayoutTemplateSettings,
  readSettings,
} from '@velko/records/layout-template';

/** A layout template whose settings have been read. */
export type AppletLayoutTemplate = LayoutTemplate & { readonly settings: LayoutTemplateSettings };

/** An applet's layout template on a channel. */
export function appletLayout(applet: Applet, channel: PublishingChannel | null, isPhone = false): AppletLayoutTemplate {
  const template = templateOf(applet, channel, isPhone);
  if (!template) return { layoutTemplateId: 0, settings: defaultAppletLayout() };
  const settings = readSettings(template.settings as LayoutTemplateSettings | string | null);
  return { ...template, settings: Object.keys(settings).length ? settings : defaultAppletLayout() };
}

function templateOf(
  { portal, domain, qrCode, facebook, ios, android }: Applet,
  channel: PublishingChannel | null,
  isPhone: boolean,
): LayoutTemplate | null | undefined {
  switch (channel) {
    case 'web-portal':
    case 'app-portal':
      return isPhone ? portal?.appLayoutTemplate : portal?.webLayoutTemplate;
    case 'domain':
      return domain?.layoutTemplate;
    case 'qr-code':
      return qrCode?.layoutTemplate;
    case 'facebook':
      return facebook?.layoutTemplate;
    case 'ios':
      return ios?.layoutTemplate;
    case 'android':
      return android?.layoutTemplate;
    default:
      return null;
  }
}
