import { InjectionToken } from '@angular/core';
import type { WidgetTable } from '@velko/core/widgets/widget-kind';
import type { WidgetReads } from '@velko/core/widgets/widget-reads';

/** What the programs that show applets do differently. */
export interface ViewerProgram extends WidgetReads {
  readonly widgets: WidgetTable;
  /**
   * The page belongs to the applet: it takes on its title and icon, its own style rules hold, and views are counted.
   * The admin shows applets inside a page of its own: there links open the published page in a new window, and what
   * can't be loaded is said in its place.
   */
  readonly ownsPage: boolean;
  /** An object that fills the page could not be loaded; without a failure there is none. */
  fail?(failure?: Error): void;
}
export const VIEWER_PROGRAM = new InjectionToken<ViewerProgram>('viewer program');
