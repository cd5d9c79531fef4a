import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';
import type { OidcUser, Popup } from '../auth/oidc-client';
import type { PushPayload } from './push-message';

/** The phone that the app runs on. */
export interface Phone {
  readonly keychain: Keychain;
  readonly code: CodeStore;
  /** The app comes back to the foreground. */
  readonly resumed: Observable<void>;
  readonly pushMessages: Observable<PushPayload>;
  /** Under which the push service knows this app: the first id, and each that replaces it. "unknown" without a service. */
  readonly installationIds: Observable<string>;

  /** Resolves once everything else here may be asked. */
  ready(): Promise<void>;
  describe(): Promise<PhoneDescription>;
  /** Shows a dialog of the phone's own; the position of the pressed button. Without buttons it can't be left. */
  ask(message: string, title: string, buttons: readonly string[]): Promise<number>;
  /** Opens a page over the app. The options are those of the in-app browser: "location=no,toolbarcolor=#000". */
  openInApp(address: string, options: string): InAppPage;
  /** Opens a page in the phone's own browser. */
  openOutside(address: string): void;
  /** The text of a code held before the camera; null when the scan was cancelled or failed. */
  scan(): Promise<string | null>;
  cancelScan(): void;
  setStatusBarColor(color: string): void;
  hideSplashScreen(): void;
}
/** Absent in browser builds. */
export const PHONE = new InjectionToken<Phone>('phone');

export interface PhoneDescription {
  /** "Android" or "iOS". */
  readonly platform: string;
  readonly model: string;
  readonly version: string;
  readonly uuid: string;
  readonly serial: string;
  /** Package id and version of the app itself. */
  readonly appId: string;
  readonly appVersion: string;
}

/** A window of the in-app browser. Both streams end when it is closed, by whomever. */
export interface InAppPage {
  /** The address of each page that begins to load. */
  readonly started: Observable<string>;
  /** The address of each page that has loaded. */
  readonly loaded: Observable<string>;
  /** Runs a script in the page and delivers its value; never settles when the page goes before. */
  run(script: string): Promise<unknown>;
  close(): void;
}

/** Texts that the phone gives out only to a person it has verified by finger or face. */
export interface Keychain {
  canVerify(): Promise<boolean>;
  /** Null when there is no such text, or the person could not be verified. */
  read(key: string, prompt: string): Promise<string | null>;
  write(key: string, text: string): Promise<void>;
}

/** Newer code of the app, as the update service offers it. */
export interface CodePackage {
  readonly bundleId: string;
  readonly url: string;
  /** Its SHA-256, in base64. */
  readonly checksum: string;
  /** Of the bundle id and the checksum, in base64. */
  readonly signature: string;
}
export interface CodeStore {
  /** Tells the phone that the running code has started well: else it goes back to the code that came with the app. */
  confirmStart(): Promise<void>;
  /** The package that runs; null for the code that came with the app. */
  current(): Promise<string | null>;
  newest(): Promise<CodePackage | null>;
  /** Refuses a package with another checksum. */
  download(code: CodePackage): Promise<void>;
  /** From the next start on. */
  use(bundleId: string): Promise<void>;
  restart(): void;
}

/** Signing in and out on a phone, in place of leaving the page. */
export interface PhoneSignIn {
  signIn(): Promise<void>;
  /** The same person, while the page stays. */
  signInAgain(person?: string, prompt?: 'login'): Promise<OidcUser | null>;
  signOut(): Promise<void>;
  readonly openHidden: Popup;
}
/** Absent in browser builds. */
export const PHONE_SIGN_IN = new InjectionToken<() => Promise<PhoneSignIn>>('phone sign-in');
