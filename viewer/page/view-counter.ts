import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { localStore } from '@velko/core/storage/browser-store';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { AppGlobals } from '../session/app-globals';

/** Views not told to the backend yet, of an applet or of an object. */
type AppletView = { numberOfViews: number } & ({ appletGuid: string } | { appletObjectGuid: string });
const KEY = 'appletViews';
const guidOf = (view: AppletView) => ('appletGuid' in view ? view.appletGuid : view.appletObjectGuid);

/** Counts how often applets and objects are shown. What can't be told at once waits in the browser. */
@Injectable({ providedIn: 'root' })
export class ViewCounter {
  private readonly api = inject(ApiService);
  private readonly globals = inject(AppGlobals);
  private isSyncronizing = false;

  /** Counts one view of the applet, else of the object. */
  registerAppletView(applet: Applet | null, object?: AppletObject): void {
    const views = read();
    const guid = applet?.appletGuid ?? object?.appletObjectGuid;
    const known = views.find((view) => guidOf(view) === guid);
    if (known) known.numberOfViews++;
    else if (applet) views.push({ appletGuid: applet.appletGuid, numberOfViews: 1 });
    else if (object) views.push({ appletObjectGuid: object.appletObjectGuid, numberOfViews: 1 });
    write(views);
    void this.syncViews();
  }

  async syncViews(): Promise<void> {
    const applet = this.globals.applet();
    const sent = read();
    if (!applet || this.isSyncronizing || !sent.length) return;
    this.isSyncronizing = true;
    try {
      await this.api.put(address`api/applets/registerviews/${applet.appletGuid}`, sent);
      subtract(sent);
    } catch {
      return; // they go with the next view
    } finally {
      this.isSyncronizing = false;
    }
    await this.syncViews(); // what was counted meanwhile
  }
}

/** Takes away only what was sent: views have been counted since. */
function subtract(sent: readonly AppletView[]): void {
  const left = read().map((view) => {
    const told = sent.find((each) => guidOf(each) === guidOf(view));
    return { ...view, numberOfViews: view.numberOfViews - (told?.numberOfViews ?? 0) };
  });
  write(left.filter((view) => view.numberOfViews > 0));
}
function read(): AppletView[] {
  try {
    return JSON.parse(localStore.getItem(KEY) ?? '[]') as AppletView[];
  } catch {
    return [];
  }
}
function write(views: readonly AppletView[]): void {
  if (views.length) localStore.setItem(KEY, JSON.stringify(views));
  else localStore.removeItem(KEY);
}
