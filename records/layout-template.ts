/** Which parts of the app's frame an applet shows, and the stylesheet that draws them. */
export interface LayoutTemplateSettings {
  isSpa?: boolean;
  navigation?: boolean;
  navigationMenu?: boolean;
  navigationSystemMenu?: boolean;
  navigationLogoMenu?: boolean;
  navigationVersionsMenu?: boolean;
  topnavbar?: boolean;
  topnavbarMenu?: boolean;
  topnavbarSystemMenu?: boolean;
  topnavbarLogoMenu?: boolean;
  footer?: boolean;
  footerMenu?: boolean;
  footerSystemMenu?: boolean;
  cssFile?: string;
  /** On a phone the side menu closes once an object has loaded. */
  hideSideMenuOnLoad?: boolean;
}

/** How many containers an object has, and its stylesheet. */
interface ObjectLayout {
  layout: 1 | 2 | 3;
  cssFile: string;
}

export const LayoutTemplateType = { Applet: 1, Object: 2 } as const;

/** `settings` arrives as JSON text or as a record. */
export interface LayoutTemplate<Settings = LayoutTemplateSettings | ObjectLayout> {
  layoutTemplateId: number;
  name?: string;
  preview?: string;
  settings: Settings | string | null;
}

export const defaultAppletLayout = (): LayoutTemplateSettings => ({
  isSpa: false,
  navigation: true,
  navigationMenu: true,
  navigationSystemMenu: true,
  navigationLogoMenu: true,
  topnavbar: true,
  topnavbarMenu: false,
  topnavbarSystemMenu: false,
  topnavbarLogoMenu: false,
  footer: true,
  footerMenu: true,
  footerSystemMenu: false,
  cssFile: 'applet1.css',
});

/** Reads settings that a record holds as text or as they are; a text that is no JSON counts as none. */
export function readSettings<T extends object>(settings: T | string | null | undefined): Partial<T> {
  if (typeof settings !== 'string') return settings ?? {};
  try {
    return Object(JSON.parse(settings || '{}')) as Partial<T>;
  } catch {
    return {};
  }
}

/** The layout that an object's template asks for. */
export const objectLayout = (template: LayoutTemplate | null | undefined): Partial<ObjectLayout> =>
  readSettings(template?.settings as ObjectLayout | string | null | undefined);
