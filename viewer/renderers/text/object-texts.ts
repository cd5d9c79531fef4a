import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { VIEWER_PROGRAM } from '../../program/viewer-program';

/** A rich text of an object; a text widget picks its own by name. */
export interface AppletObjectText {
  appletObjectTextId: number;
  appletObjectTextGuid: string;
  appletObjectId: number;
  name: string;
  content: string;
}

/** The texts of the objects on screen: the widgets of one object share one request. */
@Injectable({ providedIn: 'root' })
export class ObjectTexts {
  private readonly program = inject(VIEWER_PROGRAM);
  private readonly pending = new Map<string, Promise<AppletObjectText[]>>();

  getTexts(appletObjectGuid: string): Promise<AppletObjectText[]> {
    let texts = this.pending.get(appletObjectGuid);
    if (!texts) {
      texts = this.program.get(address`api/appletobjecttexts/${appletObjectGuid}`);
      this.pending.set(appletObjectGuid, texts);
      const forget = () => this.pending.delete(appletObjectGuid);
      texts.then(forget, forget);
    }
    return texts;
  }
}
