import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { afterOthers } from '@velko/core/lists/in-turn';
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
  private isSynchronizing = false;

  /** Counts one view of the applet, else of the object. */
  registerAppletView(applet: Applet | null, object?: AppletObject): void {
    if (applet) add([{ appletGuid: applet.appletGuid, numberOfViews: 1 }]);
    else if (object) add([{ appletObjectGuid: object.appletObjectGuid, numberOfViews: 1 }]);
    afterOthers(() => void this.syncViews());
  }

  async syncViews(): Promise<void> {
    const applet = this.globals.applet();
    const views = read();
    if (!applet || this.isSynchronizing || !views.length) return;
    this.isSynchronizing = true;
    localStore.removeItem(KEY); // while they are on their way: another tab would send them too
    try {
      await this.api.put(address`api/applets/registerviews/${applet.appletGuid}`, views);
    } catch {
      add(views);
      return; // they go with the next view
    } finally {
      this.isSynchronizing = false;
    }
    await this.syncViews(); // what was counted meanwhile
  }
}

function add(views: readonly AppletView[]): void {
  const waiting = read();
  for (const view of views) {
    const known = waiting.find((each) => guidOf(each) === guidOf(view));
    if (known) known.numberOfViews += view.numberOfViews;
    else waiting.push({ ...view });
  }
  localStore.setItem(KEY, JSON.stringify(waiting));
}
function read(): AppletView[] {
  const isWhole = (view: AppletView) => guidOf(view) && view.numberOfViews > 0;
  return localStore.read(KEY, (views: AppletView[]) => views.filter(isWhole)) ?? [];
}
