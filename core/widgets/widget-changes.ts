import { Injectable, signal } from '@angular/core';
import type { AppletObjectWidget } from '@velko/records/applet-object';

/** Lets a widget tell the others that its records have changed: a saved form, say, to the reports about it. */
@Injectable({ providedIn: 'root' })
export class WidgetChanges {
  /** The latest change, a new value each time. */
  readonly widgetChanged = signal<{ readonly widget: AppletObjectWidget } | null>(null);

  announce(widget: AppletObjectWidget): void {
    this.widgetChanged.set({ widget });
  }
}
