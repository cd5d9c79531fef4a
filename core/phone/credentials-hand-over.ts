import { merge, Subscription } from 'rxjs';
import type { InAppPage } from './phone';

export const USE_CREDENTIALS_KEY = 'UseVelkoCredentials';
export const CREDENTIALS_KEY = 'VelkoCredentials';

/**
 * Gives the sign-in page what the keychain held, and reads back what the page keeps for the next time. Both happen on
 * pages of the authorization server only: a sign-in may lead over others.
 */
export class CredentialsHandOver {
  private readonly origin: string;
  /** Asked in the page itself too: another one may have come by the time a script runs. */
  private readonly isOwn: string;
  private readonly running = new Subscription();
  private isAtServer = false;

  constructor(
    server: string,
    private credentials: string | null,
  ) {
    this.origin = new URL(server).origin;
    this.isOwn = `location.origin === ${JSON.stringify(this.origin)}`;
  }

  begin(page: InAppPage): void {
    const isOfServer = (address: string) => URL.canParse(address) && new URL(address).origin === this.origin;
    const pages = merge(page.started, page.loaded);
    this.running.add(pages.subscribe((address) => (this.isAtServer = isOfServer(address))));
    this.running.add(page.loaded.subscribe(() => this.give(page)));
    const reading = setInterval(() => void this.read(page)); // without a pause: a page goes as soon as it is filled in
    this.running.add(() => clearInterval(reading));
  }

  /** The credentials to keep. */
  end(): string | null {
    this.running.unsubscribe();
    return this.credentials;
  }

  private give(page: InAppPage): void {
    if (!this.isAtServer) return;
    const values = { [USE_CREDENTIALS_KEY]: 'true', ...(this.credentials && { [CREDENTIALS_KEY]: this.credentials }) };
    void page.run(`if (${this.isOwn}) void Object.assign(sessionStorage, ${JSON.stringify(values)})`);
  }

  private async read(page: InAppPage): Promise<void> {
    if (!this.isAtServer) return;
    const value = await page.run(`${this.isOwn} ? sessionStorage.getItem('${CREDENTIALS_KEY}') : null`);
    if (this.isAtServer && typeof value === 'string' && value) this.credentials = value;
  }
}
