import {
  type EnvironmentProviders,
  injectAsync,
  makeEnvironmentProviders,
  provideAppInitializer,
  type Type,
} from '@angular/core';
import { CODE_KEY } from '@velko/core/phone/code-updates';
import { NativeShellService } from '@velko/core/phone/native-shell.service';
import { PHONE, PHONE_SIGN_IN, type Phone } from '@velko/core/phone/phone';
import { DOCUMENT_VIEWER, PhoneShellService } from '@velko/core/phone/phone-shell.service';
import { startPhone } from './start-phone';

export interface PhoneSettings {
  /** Only code signed with this key's private half is installed without a store: RSA, as SPKI in base64. */
  readonly codeKey: string;
  /** Shows documents that Android has no page for, under "/gview". */
  readonly documentViewer: string;
}

export function providePhone(phone: Type<Phone>, { codeKey, documentViewer }: PhoneSettings): EnvironmentProviders {
  const signIn = () => import('@velko/core/phone/phone-sign-in.service').then((m) => m.PhoneSignInService);
  return makeEnvironmentProviders([
    { provide: PHONE, useExisting: phone },
    { provide: PHONE_SIGN_IN, useFactory: () => injectAsync(signIn) },
    { provide: NativeShellService, useExisting: PhoneShellService },
    { provide: CODE_KEY, useValue: codeKey },
    { provide: DOCUMENT_VIEWER, useValue: documentViewer },
    provideAppInitializer(startPhone),
  ]);
}
