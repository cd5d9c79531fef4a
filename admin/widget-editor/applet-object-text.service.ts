import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';

/** The client of the texts that an object's widgets show. */
@Injectable({ providedIn: 'root' })
export class AppletObjectTextService extends RecordClient<AppletObjectText, 'appletObjectTextGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletobjecttexts', guid: 'appletObjectTextGuid', write: (text) => text });
  }
}
