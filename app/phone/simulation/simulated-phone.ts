import { computed, Injectable, signal } from '@angular/core';
import { frameAddress } from '@velko/core/markup/addresses';
import type { CodePackage, CodeStore, Keychain, Phone, PhoneDescription } from '@velko/core/phone/phone';
import type { PushPayload } from '@velko/core/phone/push-message';
import { BehaviorSubject, Subject } from 'rxjs';
import { SimulatedPage } from './simulated-page';

/** What is set on the panel, and what the phone keeps while the app is closed. */
interface PhoneState {
  platform: string;
  appId: string;
  appVersion: string;
  canVerify: boolean;
  /** The person at hand is the one whom the phone knows. */
  isOwner: boolean;
  /** What the update service offers. */
  offer: '' | 'signed' | 'forged';
  currentCode: string | null;
  keychain: Record<string, string>;
}
interface PhoneQuestion {
  readonly message: string;
  readonly title: string;
  readonly buttons: readonly string[];
  readonly answer: (button: number) => void;
}

const KEY = 'simulated-phone';
const SIGNED: CodePackage = {
  bundleId: 'second',
  url: '',
  checksum: '6iPro01nYQ/aJVRjCJ+d8hCtiyA3B1N7pgwjxuXXSTE=',
  signature:
    'OtEULtRaAQXzCNl6SZnLczWtAi7Z1Yu5Odh8PrcT/W+q1/yRhsoqNdbvuquju0O3syGSGuboF7hyflVipvS5fDrxxCMQITd08PbuoxXYquFFmDMbrQZx/AGlYRiDQ0UkoTO/dvKCYEGnzX/JYkx4jR0Wsz2Q52C9lWgV+939qtAt83TEeh0H/NXTV8r/a8+ew+Os33ap5JdUG3XVRCVQGEmjmTzO80SMtQ3pZ9totvL+dqlAv1dokX/NM+LWQLQX+hDoHPOZXe2PxrQu3ErR70+1HzFpnEmJsihAxSEHDdDuJM4WcUqfLIUwa3Veg/CPUPGTYkwo5POcHXXx0Q6HIw==',
};

/** A phone played in the browser, for development and tests. The panel beside the app is its outside. */
@Injectable({ providedIn: 'root' })
export class SimulatedPhone implements Phone {
  readonly state = signal<PhoneState>({
    platform: 'Android',
    appId: 'com.example.velko',
    appVersion: '2.0.49',
    canVerify: true,
    isOwner: true,
    offer: '',
    currentCode: null,
    keychain: {},
    ...JSON.parse(localStorage.getItem(KEY) ?? '{}'),
  });
  readonly questions = signal<readonly PhoneQuestion[]>([]);
  readonly pages = signal<readonly SimulatedPage[]>([]);
  readonly statusBarColor = signal('');
  /** Covers the app from its start until the app says that there is something to see. */
  readonly hasSplashScreen = signal(true);
  /** Takes the text of the code that is held before the camera, while there is a scan. */
  readonly camera = signal<((text: string | null) => void) | null>(null);
  readonly isScanning = computed(() => this.camera() !== null);

  readonly resumed = new Subject<void>();
  readonly pushMessages = new Subject<PushPayload>();
  readonly installationIds = new BehaviorSubject('first');

  constructor() {
    addEventListener('pagehide', () => localStorage.setItem(KEY, JSON.stringify(this.state())));
  }

  ready = (): Promise<void> => Promise.resolve();
  hideSplashScreen(): void {
    this.hasSplashScreen.set(false);
  }
  setStatusBarColor(color: string): void {
    this.statusBarColor.set(color);
  }
  async describe(): Promise<PhoneDescription> {
    const { platform, appId, appVersion } = this.state();
    return {
      platform,
      model: 'Simulated',
      version: '1',
      uuid: 'simulated-phone',
      serial: 'unknown',
      appId,
      appVersion,
    };
  }

  async ask(message: string, title: string, buttons: readonly string[]): Promise<number> {
    const { promise, resolve: answer } = Promise.withResolvers<number>();
    const question: PhoneQuestion = { message, title, buttons, answer };
    this.questions.update((questions) => [...questions, question]);
    const button = await promise;
    this.questions.update((questions) => questions.filter((each) => each !== question));
    return button;
  }
  openInApp(address: string, options: string): SimulatedPage {
    if (/=(,|$)/.test(options)) throw new Error(`No phone opens a page with "${options}"`);
    const close = (page: SimulatedPage) => this.pages.update((pages) => pages.filter((each) => each !== page));
    const page = new SimulatedPage(frameAddress(address) ?? 'about:blank', options, close);
    this.pages.update((pages) => [...pages, page]);
    return page;
  }
  openOutside(address: string): void {
    open(address, '_blank', 'noopener');
  }

  async scan(): Promise<string | null> {
    const { promise, resolve } = Promise.withResolvers<string | null>();
    this.camera.set(resolve);
    const text = await promise;
    this.camera.set(null);
    return text;
  }
  cancelScan(): void {
    this.camera()?.(null);
  }

  readonly keychain: Keychain = {
    canVerify: async () => this.state().canVerify,
    read: async (key) => (this.state().isOwner ? (this.state().keychain[key] ?? null) : null),
    write: async (key, text) =>
      this.state.update((state) => ({ ...state, keychain: { ...state.keychain, [key]: text } })),
  };
  readonly code: CodeStore = {
    confirmStart: async () => undefined,
    current: async () => this.state().currentCode,
    newest: async () => {
      const { offer } = this.state();
      if (!offer) return null;
      return offer === 'signed' ? SIGNED : { ...SIGNED, bundleId: 'forged' };
    },
    download: () => new Promise((resolve) => setTimeout(resolve, 1000)),
    use: async (currentCode) => this.state.update((state) => ({ ...state, currentCode })),
    restart: () => location.reload(),
  };
}
