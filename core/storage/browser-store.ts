/** When somebody has signed out last: other tabs hear of it. */
export const SIGNED_OUT = 'signedOut';
/**
 * What stays when a person signs out: how the device shows things, what it has still to tell, the way back, and the last
 * membership, which counts for its own member only. All else is the person's, whoever stores it.
 */
const STAYS =
  /^(userCulture|UseTouchIDAuthentication|(List)?ViewMode_|appletViews|(redirect|postLogin)Url|LastSubscriptionMemberGuid)/;

/**
 * The browser's storage, which it may refuse: to pages whose data is blocked, or when it is full. What it refuses is
 * remembered for as long as the page is open.
 */
class BrowserStore {
  private readonly refused = new Map<string, string>();

  constructor(private readonly open: () => Storage) {}

  /** It keeps nothing beyond this page. */
  get isRefused(): boolean {
    return this.refused.size > 0;
  }
  getItem(key: string): string | null {
    return this.refused.get(key) ?? attempt(() => this.open().getItem(key));
  }
  /** What `take` makes of something stored as JSON. What it can't take counts as absent: nobody could clear it away. */
  read<Stored, T>(key: string, take: (stored: Stored) => T): T | null {
    const text = this.getItem(key);
    return text ? attempt(() => take(JSON.parse(text) as Stored)) : null;
  }
  setItem(key: string, value: string): void {
    this.refused.set(key, value);
    attempt(() => {
      this.open().setItem(key, value);
      this.refused.delete(key);
    });
  }
  removeItem(key: string): void {
    this.refused.delete(key);
    attempt(() => this.open().removeItem(key));
  }
  /** Nothing of somebody who has signed out is left to the next one. */
  forgetPerson(): void {
    const keys = [...this.refused.keys(), ...(attempt(() => Object.keys(this.open())) ?? [])];
    for (const key of keys) if (!STAYS.test(key)) this.removeItem(key);
  }
}

function attempt<T>(use: () => T): T | null {
  try {
    return use();
  } catch {
    return null;
  }
}

/** Kept in the browser for all tabs. */
export const localStore = new BrowserStore(() => localStorage);
/** Kept for this tab. */
export const sessionStore = new BrowserStore(() => sessionStorage);
