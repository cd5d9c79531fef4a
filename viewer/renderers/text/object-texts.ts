/** A rich text of an object; a text widget picks its own by name. */
export interface AppletObjectText {
  appletObjectTextId: number;
  appletObjectTextGuid: string;
  appletObjectId: number;
  name: string;
  content: string;
}
