import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';

/** A text in the hands of the member. */
export interface WrittenText extends AppletObjectText {
  /** What was stored when the member began to change it, or was saved last. */
  readonly before: string;
}
export const asStored = (text: AppletObjectText): WrittenText => ({ ...text, before: text.content });
/** Whether the member has typed what isn't saved. */
export const isTyped = (text: WrittenText | null | undefined) => !!text && text.content !== text.before;
