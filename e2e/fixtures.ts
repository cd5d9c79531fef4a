import { spawn } from 'node:child_process';
import { once } from 'node:events';
import {
  type APIRequestContext,
  type Browser,
  type FrameLocator,
  type Locator,
  expect,
  type Page,
  test as base,
} from '@playwright/test';

export { expect };

/** Where one worker's programs and services listen. All end with "/". */
export interface Addresses {
  readonly app: string;
  readonly admin: string;
  /** The app's phone build, on a simulated phone. */
  readonly phone: string;
  readonly services: string;
}
type Records = Record<string, Record<string, unknown>[]>;

/** The services' door for tests. */
export class Door {
  private readonly services: string;
  private readonly request: APIRequestContext;
  constructor(services: string, request: APIRequestContext) {
    this.services = services;
    this.request = request;
  }
  /** Stores records as they are written, related ones nested or by id; answers them with their ids and guids. */
  async put(records: Records): Promise<Records> {
    return (await this.request.post(`${this.services}test/records`, { data: records })).json();
  }
  /** Stores an applet of Strandviks Krog; with nothing but a name unless more is given. Answers its guid. */
  async putApplet(fields: object = {}): Promise<string> {
    const { applets } = await this.put({
      applets: [{ subscriptionId: 1, name: 'Bryggan', url: 'bryggan', ...fields }],
    });
    return String(applets![0]!['appletGuid']);
  }
  /** Takes all records away. */
  async empty(): Promise<void> {
    await this.request.delete(`${this.services}test/records`);
  }
  /** Begins with the sample data again. */
  async reset(): Promise<void> {
    await this.request.post(`${this.services}test/sample`);
  }
  /** Ends all sign-ins at the authorization server, as a night does. */
  async endSignIns(): Promise<void> {
    await this.request.delete(`${this.services}test/sign-ins`);
  }
  /** What the programs have asked for, in order: "GET /api/users/authorize". */
  async requests(): Promise<string[]> {
    const heard = await (await this.request.get(`${this.services}test/requests`)).json();
    return heard.map(({ method, address }: Record<string, string>) => `${method} ${address}`);
  }
}

/** Starts the services with the built programs, `offset` ports above the first. With `DATA` their records last. */
export async function startServices(offset: number, DATA = '') {
  const port = Number(process.env['PORT'] ?? 4200) + offset;
  const env = { ...process.env, PORT: `${port}`, PROGRAMS: process.env['PROGRAMS'] ?? 'dist', TEST: '1', DATA };
  const child = spawn(process.execPath, ['services/main.ts'], { env, stdio: ['ignore', 'pipe', 'inherit'] });
  const ready = await Promise.race([
    once(child.stdout, 'data').then(() => true),
    once(child, 'exit').then(() => false),
  ]);
  if (!ready) throw new Error('The local services did not start');
  const at = (distance: number) => `http://localhost:${port + distance}/`;
  const addresses: Addresses = { app: at(0), admin: at(100), services: at(200), phone: at(300) };
  const stop = async () => {
    child.kill();
    await once(child, 'exit');
  };
  return { addresses, stop };
}

/**
 * Each worker has its own services, with a store in memory, and its own addresses of the built programs: tests of two
 * workers never meet. Every test begins with the sample data.
 */
export const test = base.extend<{ door: Door; signInAs: (person: string) => Promise<void> }, { addresses: Addresses }>({
  addresses: [
    async ({}, use, { parallelIndex }) => {
      const { addresses, stop } = await startServices(10 + parallelIndex);
      await use(addresses);
      await stop();
    },
    { scope: 'worker' },
  ],
  baseURL: ({ addresses }, use) => use(addresses.app),
  /** Whatever a test does, the programs' own content policy doesn't stand in its way. */
  context: async ({ context }, use) => {
    const refused: string[] = [];
    context.on('console', (message) => {
      const text = message.text();
      // Handlers in stored HTML are refused while it is read, before it is cleaned of them.
      if (text.includes('Content Security Policy') && !text.includes('event handler')) refused.push(text);
    });
    await use(context);
    expect(refused).toEqual([]);
  },
  door: [
    async ({ addresses, playwright }, use) => {
      const request = await playwright.request.newContext();
      const door = new Door(addresses.services, request);
      await door.reset();
      await use(door);
      await request.dispose();
    },
    { auto: true },
  ],
  /** From now on the sign-in page lets this person through without asking. */
  signInAs: ({ context, addresses }, use) =>
    use((person) => context.addCookies([{ name: 'sample-person', value: person, url: addresses.services }])),
});

/** Chooses a person on the sign-in page. */
export async function choosePerson(page: Page | FrameLocator, name: string): Promise<void> {
  await page.getByRole('link', { name }).click();
}

/** Presses a button: by its whole name, or by a part that tells it from the others. */
export const press = (page: Page, name: string | RegExp): Promise<void> =>
  page.getByRole('button', { name, exact: true }).click();
/** Saves the form on the page. The toast that says so is taken away: the next save may say the same. */
export async function save(page: Page, toast: string): Promise<void> {
  await press(page, 'Save');
  await page.locator('.toast-note').filter({ hasText: toast }).getByRole('button').click();
}
/** A plug-in that the admin offers on an applet's page, as a test stores it. */
export const plugin = (selector: string, name = selector) => ({
  name,
  selector,
  url: selector,
  icon: 'fa-star',
  isForApplet: true,
});
/** The guid of the sample applet with this address. */
export async function findApplet(page: Page, { services }: Addresses, url: string): Promise<string> {
  return (await (await page.request.get(`${services}api/applets/details/${url}`)).json()).appletGuid;
}
/** Signs the person out as another tab would: the pages that are open find it out by themselves. */
export async function signOutElsewhere(page: Page, door: Door, { services }: Addresses): Promise<void> {
  await door.endSignIns();
  await page.context().addCookies([{ name: `state_${new URL(services).port}`, value: 'new', url: services }]);
}
/** Another person's browser. */
export const openBrowser = async (browser: Browser): Promise<Page> => (await browser.newContext()).newPage();

/** How long the page has worked since, whatever else the machine does: in milliseconds. */
export async function processorTime(page: Page): Promise<() => Promise<number>> {
  const client = await page.context().newCDPSession(page);
  await client.send('Performance.enable', { timeDomain: 'threadTicks' });
  const read = async () => {
    const { metrics } = await client.send('Performance.getMetrics');
    return Math.round(metrics.find(({ name }) => name === 'TaskDuration')!.value * 1000);
  };
  const start = await read();
  return async () => (await read()) - start;
}

/** How long the page takes at the most until it shows what one of these texts finds: in milliseconds. */
export function searchTime(search: Locator, texts: readonly string[]): Promise<number> {
  return search.evaluate(async (box, texts) => {
    let longest = 0;
    for (const text of texts) {
      const start = performance.now();
      (box as HTMLInputElement).value = text;
      box.dispatchEvent(new Event('input'));
      await new Promise((resolve) => requestAnimationFrame(() => setTimeout(resolve)));
      longest = Math.max(longest, performance.now() - start);
    }
    return longest;
  }, texts);
}
