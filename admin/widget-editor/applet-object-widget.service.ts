import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { AppletObjectWidget } from '@velko/records/applet-object';

/** The client of the widgets that are placed on objects. */
@Injectable({ providedIn: 'root' })
export class AppletObjectWidgetService extends RecordClient<AppletObjectWidget, 'appletObjectWidgetGuid'> {
  constructor() {
    super({
      api: 'backend',
      path: 'api/appletobjectwidgets',
      guid: 'appletObjectWidgetGuid',
      write: (widget) => widget,
    });
  }
}
