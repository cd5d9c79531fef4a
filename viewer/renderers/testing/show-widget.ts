import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ApiService } from '@velko/core/api/api.service';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { type Answers, standInApi, testEnvironment } from '@velko/core/testing/stand-in-api';
import { setInputs } from '@velko/core/widgets/declared-inputs';
import { VIEWER_PROGRAM, type ViewerProgram } from '../../program/viewer-program';

interface Surroundings {
  readonly isPhone?: boolean;
  /** What the program does otherwise than the app. */
  readonly program?: Partial<ViewerProgram>;
}

/** Shows a widget as its host would, over a stand-in API. Texts show as their keys. */
export async function showWidget(
  component: Type<unknown>,
  inputs: Record<string, unknown>,
  answers: Answers = {},
  { isPhone, program }: Surroundings = {},
) {
  const requests = standInApi(answers);
  const environment = { ...testEnvironment, environment: isPhone ? 'phone' : 'development' };
  const useFactory = (): ViewerProgram => {
    const api = TestBed.inject(ApiService);
    return { widgets: {}, ownsPage: true, get: (path) => api.get(path), ...program };
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: environment },
      { provide: VIEWER_PROGRAM, useFactory },
    ],
  });
  const fixture = TestBed.createComponent(component);
  setInputs(fixture.componentRef, inputs);
  await fixture.whenStable();
  return { fixture, requests, element: fixture.nativeElement as HTMLElement };
}
