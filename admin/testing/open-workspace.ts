import { inject, provideAppInitializer } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AuthService } from '@velko/core/auth/auth.service';
import { openScreen } from '@velko/core/testing/open-screen';
import type { Answers } from '@velko/core/testing/stand-in-api';
import type { Rights } from '@velko/records/plugin';
import { APP_CONFIG, type AppConfig } from '../app-config';
import { appletsRoutes } from '../workspace/applets.routes';

interface Installed {
  readonly selector: string;
  readonly rights?: Rights;
  readonly name?: string;
  /** Its segment in addresses, where that isn't its selector. */
  readonly url?: string;
  readonly settings?: string;
}
interface Options {
  readonly role?: number;
  readonly applet?: object;
  readonly plugins?: readonly Installed[];
  readonly answers?: Answers;
}

/**
 * Opens an address below "/applets" as a signed-in member, over a stand-in API that knows the applet "a1" with these
 * plug-ins. Returns the requests sent.
 */
export function openWorkspace(
  url: string,
  { role = 1, applet, plugins = [], answers }: Options = {},
): Promise<string[]> {
  const subscriptionMember = { role, subscriptionId: 1, subscription: { subscriptionGuid: 's1' } };
  TestBed.configureTestingModule({
    providers: [
      { provide: APP_CONFIG, useValue: { startRoute: 'applets', appletUrl: 'http://app/' } as AppConfig },
      provideAppInitializer(() => inject(AuthService).user.set({ userId: 1, subscriptionMember } as never)),
    ],
  });
  const stored = {
    appletId: 1,
    appletGuid: 'a1',
    subscriptionId: 1,
    name: 'Harbour',
    url: 'harbour',
    language: 'sv-SE',
    ...applet,
  };
  const installed = plugins.map(({ selector, rights, name = selector, url = selector, settings }, index) => ({
    appletPluginGuid: `p${index}`,
    pluginId: index,
    plugin: { pluginId: index, selector, url, name, settings, sortOrder: index, isForApplet: true, isForObject: true },
    permissions: rights ? [rights] : [],
  }));
  return openScreen(url, [{ path: 'applets', children: appletsRoutes() }], {
    'GET api/applets/s1': () => [stored],
    'GET api/applets/details/a1': () => stored,
    'GET api/appletplugins/a1': () => installed,
    'GET api/appletobjects/a1': () => [],
    ...answers,
  });
}
