import { MessageChannelType } from '../../records/message-channel.ts';
import type { Json } from '../engine/store.ts';
import type { Words } from './applet-sample.ts';
import { pluginKinds } from './plugin-kinds.ts';
import { widgetKinds } from './widget-kinds.ts';

const DRAWER = 'navigation navigationMenu navigationVersionsMenu';
const SIDE = `${DRAWER} navigationSystemMenu`;
/** The templates that `assets/templates` holds, each with the switches that suit its design. */
const appletTemplates = (
  [
    [['Brygga', 'Pier'], `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu footer footerMenu`],
    [
      ['Torg', 'Square'],
      `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu topnavbarMenu footer footerSystemMenu`,
    ],
    [['Däck', 'Deck'], `${DRAWER} topnavbar topnavbarLogoMenu footer footerMenu footerSystemMenu`],
    [['Tidning', 'Journal'], `${DRAWER} topnavbar topnavbarLogoMenu topnavbarMenu footer footerSystemMenu`],
    [['Affisch', 'Poster'], `${SIDE} topnavbar topnavbarLogoMenu footer footerMenu`],
    [['Galleri', 'Gallery'], `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu footer footerMenu`],
    [['Register', 'Index'], `${SIDE} navigationLogoMenu topnavbar topnavbarLogoMenu`],
  ] satisfies [Words, string][]
).map(([name, switches]) => ({ name, on: switches.split(' ') }));
const SWITCHES = [...new Set(appletTemplates.flatMap(({ on }) => on))];
const objectTemplates: readonly Words[] = [
  ['Ark', 'Sheet'],
  ['Par', 'Pair'],
  ['Anslagstavla', 'Board'],
];

const messageChannels: readonly (readonly [channelType: number, name: Words])[] = [
  [MessageChannelType.PortalApp, ['Velko-portalen', 'Velko portal']],
  [MessageChannelType.IOSApp, ['iOS-appen', 'iOS app']],
  [MessageChannelType.AndroidApp, ['Android-appen', 'Android app']],
  [MessageChannelType.FacebookUser, ['Facebook-konto', 'Facebook user']],
  [MessageChannelType.FacebookPage, ['Facebook-sida', 'Facebook page']],
  [MessageChannelType.FacebookGroup, ['Facebook-grupp', 'Facebook group']],
  [MessageChannelType.Twitter, 'Twitter'],
  [MessageChannelType.GooglePlusUser, ['Google+-konto', 'Google+ user']],
  [MessageChannelType.GooglePlusPage, ['Google+-sida', 'Google+ page']],
  [MessageChannelType.LinkedInUser, ['LinkedIn-konto', 'LinkedIn user']],
  [MessageChannelType.LinkedInPage, ['LinkedIn-sida', 'LinkedIn page']],
];

/** What a backend brings with it: the kinds of plug-ins, widgets and message channels, and the layouts. */
export const catalogue = (): Record<string, Json[]> => ({
  plugins: pluginKinds(),
  widgets: widgetKinds(),
  messagechannels: messageChannels.map(([channelType, name]) => ({ messageChannelId: channelType, channelType, name })),
  layouttemplates: [
    ...appletTemplates.map(({ name, on }, index) => ({
      layoutTemplateId: index + 1,
      type: 1,
      name,
      preview: `{origin}/pictures/templates/applet${index + 1}.svg`,
      settings: JSON.stringify({
        isSpa: false,
        topnavbarSystemMenu: false,
        ...Object.fromEntries(SWITCHES.map((name) => [name, on.includes(name)])),
        cssFile: `applet${index + 1}.css`,
      }),
    })),
    ...objectTemplates.map((name, index) => ({
      layoutTemplateId: index + 11,
      type: 2,
      name,
      preview: `{origin}/pictures/templates/object${index + 1}.svg`,
      settings: JSON.stringify({ layout: index + 1, cssFile: `object${index + 1}.css` }),
    })),
  ],
});
