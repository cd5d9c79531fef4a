import type { EnvironmentProviders, Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgbConfig } from '@ng-bootstrap/ng-bootstrap/config';
import { provideTranslateService } from '@ngx-translate/core';
import { ApiService } from '../api/api.service';
import { ENVIRONMENT } from '../environment/environment';
import { setInputs } from '../widgets/declared-inputs';
import { WidgetReads } from '../widgets/widget-reads';
import { type Answers, standInApi, testEnvironment } from './stand-in-api';

interface Surroundings {
  readonly isPhone?: boolean;
  readonly providers?: readonly (Provider | EnvironmentProviders)[];
}

/** Shows a widget as its host would, over a stand-in API. Texts show as their keys. */
export async function showWidget(
  component: Type<unknown>,
  inputs: Record<string, unknown>,
  answers: Answers = {},
  { isPhone, providers = [] }: Surroundings = {},
) {
  const requests = standInApi(answers);
  const environment = { ...testEnvironment, environment: isPhone ? 'phone' : 'development' };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: ENVIRONMENT, useValue: environment },
      { provide: WidgetReads, useExisting: ApiService },
      ...providers,
    ],
  });
  TestBed.inject(NgbConfig).animation = false; // else a dialog still fades when the test is over
  const fixture = TestBed.createComponent(component);
  setInputs(fixture.componentRef, inputs);
  await fixture.whenStable();
  return { fixture, requests, element: fixture.nativeElement as HTMLElement };
}
