import { inject, Injectable } from '@angular/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import type { AppletObject } from '@velko/records/applet-object';
import { objectLayout } from '@velko/records/layout-template';
import { VIEWER_PROGRAM } from '../program/viewer-program';
import { AppGlobals } from '../session/app-globals';
import { colorVariables, fileName, templateAddress } from './applet-look';

const OBJECT_RULES = '[id^="ObjectCustomCss"]';
const APPLET_ELEMENTS = `#AppletCustomCss, #AppletCssFile, #AppletStyle, ${OBJECT_RULES}`;

/** Gives the page the look of the applet and the objects shown. */
@Injectable({ providedIn: 'root' })
export class StyleService {
  private readonly globals = inject(AppGlobals);
  private readonly program = inject(VIEWER_PROGRAM);
  private readonly shell = inject(NativeShellService);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';
  private readonly body = document.body.classList;
  private readonly objectTemplates = new Map<string, Promise<void>>();
  private channelClass?: string;

  /** Dresses the page for the current applet; settles once its template is there, or can't be had. */
  async addStyle(): Promise<void> {
    const applet = this.globals.applet();
    this.removeStyle();
    if (!applet) return;
    if (applet.css) this.addRules('AppletCustomCss', applet.css);
    const cssFile = fileName(this.globals.getAppletLayoutTemplate()?.settings.cssFile) ?? 'applet1.css';
    const template = this.addLink('AppletCssFile', 'applet-css-file', `applet/${cssFile}`);
    const variables = Object.entries(colorVariables(applet)).map(([name, value]) => `${name}: ${value};\r\n`);
    this.addRules('AppletStyle', `:root{\r\n${variables.join('')}}`);
    if (this.isPhone) this.body.add('phone');
    if (applet.secondaryColor) this.shell.setStatusBarColor(applet.secondaryColor);
    this.channelClass = this.globals.publishingChannel() ?? undefined;
    if (this.channelClass) this.body.add(this.channelClass);
    await template;
  }

  /** Takes away what `addStyle` has put there, and the rules of the applet's objects: they speak of the whole page. */
  removeStyle(): void {
    for (const element of document.querySelectorAll(APPLET_ELEMENTS)) element.remove();
    if (this.channelClass) this.body.remove(this.channelClass);
    this.channelClass = undefined;
  }

  /** Adds an object's template, once; settles when it is there, or can't be had. */
  async addObjectTemplate({ layoutTemplate }: AppletObject): Promise<void> {
    const file = fileName(objectLayout(layoutTemplate).cssFile);
    if (!file) return;
    const id = `ObjectCssFile${file.replace('.', '')}`;
    if (!this.objectTemplates.has(id)) {
      this.objectTemplates.set(id, this.addLink(id, 'object-css-file', `object/${file}`));
    }
    await this.objectTemplates.get(id);
  }
  /** Adds an object's template, and its own rules: in place of the last page's, or beside them when embedded. */
  addObjectStyle(object: AppletObject, isEmbedded = false): void {
    void this.addObjectTemplate(object);
    if (!this.program.ownsPage) return;
    const rulesId = isEmbedded ? `ObjectCustomCss-${object.appletObjectGuid}` : 'ObjectCustomCss';
    if (isEmbedded) document.getElementById(rulesId)?.remove();
    else for (const rules of document.querySelectorAll(OBJECT_RULES)) rules.remove();
    if (object.css) this.addRules(rulesId, object.css);
  }

  /** The page is hidden while an applet is on its way, so that it never shows half dressed. */
  addAppletLoadingStyle(): void {
    this.body.add('applet-loading');
    this.body.remove('applet-loaded');
  }
  removeAppletLoadingStyle(): void {
    this.body.remove('applet-loading');
  }
  addAppletLoadedStyle(): void {
    this.body.add('applet-loaded');
    this.body.remove('applet-loading');
  }
  removeAppletLoadedStyle(): void {
    this.body.remove('applet-loaded');
  }

  private addRules(id: string, textContent: string): void {
    this.insert(Object.assign(document.createElement('style'), { id, textContent }));
  }
  private addLink(id: string, className: string, file: string): Promise<void> {
    const properties = { id, className, href: templateAddress(file), rel: 'stylesheet' };
    const link = Object.assign(document.createElement('link'), properties);
    this.insert(link);
    return new Promise((resolve) => (link.onload = link.onerror = () => resolve()));
  }
  /**
   * Later elements stand first, so that an applet's own rules win over its template, and both over the objects': also
   * over those that objects of another applet have left.
   */
  private insert(element: HTMLElement): void {
    const program = document.querySelector('my-app');
    const ofObjects = program?.querySelectorAll(':scope > [id^="Object"]') ?? [];
    const last = element.id.startsWith('Applet') && [...ofObjects].at(-1);
    if (last) last.after(element);
    else program?.prepend(element);
  }
}
