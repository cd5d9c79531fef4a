import type { Applet } from '@velko/records/applet';
import type { LayoutTemplateSettings } from '@velko/records/layout-template';
import { element } from './element';

// Menus are not read yet. An empty entry in each gives it its height.
const LOGO = `
  <logo-menu class="logo-menu"><ul class="nav"><li class="nav-header"><div class="profile-element">
    <div class="logo-large-element"><a></a></div>
  </div></li></ul></logo-menu>`;
const BAR_MENU = `
  <applet-objects-menu class="applet-objects-menu"><ul class="nav ul-horizontal"><li><a class="name"></a></li></ul></applet-objects-menu>`;
const STRIP_MENU = `
  <applet-objects-menu class="applet-objects-menu"><menu-carousel class="menu-carousel"><div class="menu-slides">
    <div class="menu-item"><a class="image-icon">&nbsp;</a><a class="name">&nbsp;</a></div>
  </div></menu-carousel></applet-objects-menu>`;
const SYSTEM_MENU = `<system-menu class="system-menu"><ul class="nav"><li><a>&nbsp;</a></li></ul></system-menu>`;

/** The frame around a page, with the parts that its template switches on. */
export function drawFrame(
  applet: Pick<Applet, 'name' | 'logotype'>,
  settings: LayoutTemplateSettings,
  content: HTMLElement,
): HTMLElement {
  const part = (isOn: boolean | undefined, markup: string) => (isOn ? markup : '');
  const { navigation, topnavbar, footer } = settings;
  const side =
    part(settings.navigationLogoMenu, LOGO) +
    part(settings.navigationMenu, '<applet-objects-menu class="applet-objects-menu"></applet-objects-menu>');
  const bar =
    part(navigation, '<span class="minimalize-styl-2 btn btn-primary"></span>') +
    part(settings.topnavbarLogoMenu, LOGO) +
    part(settings.topnavbarMenu, BAR_MENU);
  const foot = part(settings.footerSystemMenu, SYSTEM_MENU) + part(settings.footerMenu, STRIP_MENU);
  const wrapper = element('div', { id: 'wrapper' });
  wrapper.innerHTML = `
    ${part(navigation, `<navigation><nav class="navbar-static-side"><div class="sidebar-collapse">${side}</div></nav></navigation>`)}
    <div id="page-wrapper">
      ${part(topnavbar, `<topnavbar><nav class="navbar navbar-static-top"><div class="navbar-header">${bar}</div></nav></topnavbar>`)}
      <main style="display: contents"><router-outlet></router-outlet></main>
      ${part(footer, `<footer><div class="footer">${foot}</div></footer>`)}
    </div>`;
  for (const logo of wrapper.querySelectorAll('.logo-menu a')) {
    logo.append(applet.logotype ? element('img', { src: applet.logotype, alt: applet.name }) : applet.name);
  }
  wrapper.querySelector('main')!.append(content);
  return wrapper;
}
