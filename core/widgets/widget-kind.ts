import type { Type } from '@angular/core';
import type { WidgetEditor } from './widget-editor';

/** What the programs need of one kind of widget. Each part is downloaded when it is needed. */
interface WidgetKind {
  /** Shows it: on an applet's pages, on the canvas and in the preview. */
  readonly renderer: () => Promise<Type<unknown>>;
  /** Changes the settings of a placed one; without an editor only its style and place can be changed. */
  readonly editor?: () => Promise<Type<WidgetEditor>>;
  /** Settings that only the canvas gets to see: they are never stored. */
  readonly previewKeys?: readonly string[];
}

/** Kinds of widgets by their selectors. */
export type WidgetTable = Readonly<Record<string, WidgetKind>>;
