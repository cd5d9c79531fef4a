import { inject, type Provider } from '@angular/core';
import { ApiService } from '@velko/core/api/api.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import { VIEWER_PROGRAM, type ViewerProgram } from '@velko/viewer/program/viewer-program';
import { widgets } from '../widgets';

/** The admin shows applets inside its own pages, to members who may also see what is closed to visitors. */
export function provideViewerProgram(): Provider[] {
  const useFactory = (): ViewerProgram => {
    const api = inject(ApiService).asVisitorFirst();
    const notifications = inject(NotificationService);
    return {
      widgets,
      ownsPage: false,
      get: (path) => api.get(path),
      fail: (failure) => failure && notifications.toastrError(failure),
    };
  };
  return [
    { provide: VIEWER_PROGRAM, useFactory },
    { provide: WidgetReads, useExisting: VIEWER_PROGRAM },
  ];
}
