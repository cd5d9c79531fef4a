import { inject, Injector, type Provider } from '@angular/core';
import { ApiService } from '@velko/core/api/api.service';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import { VIEWER_PROGRAM, type ViewerProgram } from '@velko/viewer/program/viewer-program';
import { takeAnswer } from '../first-page/answers';
import { widgets } from '../widgets';
import { FailurePages } from './failure-pages.service';

/** The app shows applets to their visitors, as who they are. */
export function provideViewerProgram(): Provider[] {
  const useFactory = (): ViewerProgram => {
    const api = inject(ApiService);
    const injector = inject(Injector);
    return {
      widgets,
      ownsPage: true,
      get: <T>(path: string) => takeAnswer(path, () => api.get<T>(path)),
      fail: (failure) => injector.get(FailurePages).open(failure, true),
    };
  };
  return [
    { provide: VIEWER_PROGRAM, useFactory },
    { provide: WidgetReads, useExisting: VIEWER_PROGRAM },
  ];
}
