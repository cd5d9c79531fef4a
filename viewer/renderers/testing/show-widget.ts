import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ApiService } from '@velko/core/api/api.service';
import { showWidget as show } from '@velko/core/testing/show-widget';
import type { Answers } from '@velko/core/testing/stand-in-api';
import { VIEWER_PROGRAM, type ViewerProgram } from '../../program/viewer-program';

interface Surroundings {
  readonly isPhone?: boolean;
  /** What the program does otherwise than the app. */
  readonly program?: Partial<ViewerProgram>;
}

/** Shows one of the viewer's own widgets. */
export function showWidget(
  component: Type<unknown>,
  inputs: Record<string, unknown>,
  answers: Answers = {},
  { isPhone, program }: Surroundings = {},
) {
  const useFactory = (): ViewerProgram => {
    const api = TestBed.inject(ApiService);
    return { widgets: {}, ownsPage: true, get: (path) => api.get(path), ...program };
  };
  return show(component, inputs, answers, { isPhone, providers: [{ provide: VIEWER_PROGRAM, useFactory }] });
}
