import { inject, type Provider } from '@angular/core';
import { ApiFailure } from '@velko/core/api/api-failure';
import { ApiService } from '@velko/core/api/api.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import { VIEWER_PROGRAM, type ViewerProgram } from '@velko/viewer/program/viewer-program';
import { widgets } from '../widgets';

const isRefusal = (failure: unknown) => failure instanceof ApiFailure && [401, 403].includes(failure.status);

/** The admin shows applets inside its own pages, to members who may also see what is closed to visitors. */
export function provideViewerProgram(): Provider[] {
  const useFactory = (): ViewerProgram => {
    const member = inject(ApiService);
    const visitor = member.asVisitor();
    const notifications = inject(NotificationService);
    return {
      widgets,
      ownsPage: false,
      async get<T>(path: string): Promise<T> {
        try {
          return await visitor.get<T>(path);
        } catch (failure) {
          if (!isRefusal(failure)) throw failure;
          return member.get<T>(path);
        }
      },
      fail: (failure) => failure && notifications.toastrError(failure),
    };
  };
  return [
    { provide: VIEWER_PROGRAM, useFactory },
    { provide: WidgetReads, useExisting: VIEWER_PROGRAM },
  ];
}
