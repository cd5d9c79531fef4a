import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';

/** A text in the hands of the member. */
export interface WrittenText extends AppletObjectText {
  /** What was stored when the member began to change it, or was saved last. */
  readonly before: string;
}
/** Whether the member has typed what isn't saved. */
export const isTyped = (text: WrittenText | null | undefined) => !!text && text.content !== text.before;

/** The client of the texts that an object's widgets show. */
@Injectable({ providedIn: 'root' })
export class AppletObjectTextService extends RecordClient<AppletObjectText, 'appletObjectTextGuid'> {
  constructor() {
    super({ api: 'backend', path: 'api/appletobjecttexts', guid: 'appletObjectTextGuid', write: (text) => text });
  }
}
