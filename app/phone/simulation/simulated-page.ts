import type { InAppPage } from '@velko/core/phone/phone';
import { Subject } from 'rxjs';

/**
 * A window of the simulated in-app browser. A frame of another server keeps its page to itself, so the local services'
 * pages say when they have loaded, and run the app's scripts.
 */
export class SimulatedPage implements InAppPage {
  readonly started = new Subject<string>();
  readonly loaded = new Subject<string>();
  readonly frame = document.createElement('iframe');
  readonly options: URLSearchParams;
  private readonly listening = new AbortController();
  private readonly answers = new Map<string, (value: unknown) => void>();

  constructor(
    address: string,
    options: string,
    private readonly closed: (page: SimulatedPage) => void,
  ) {
    this.options = new URLSearchParams(options.replaceAll(',', '&'));
    this.frame.src = address;
    addEventListener('message', (message) => this.receive(message), { signal: this.listening.signal });
  }

  run(script: string): Promise<unknown> {
    const id = crypto.randomUUID();
    this.frame.contentWindow?.postMessage({ id, script }, '*'); // as on a phone: to whatever page is there
    return new Promise((resolve) => this.answers.set(id, resolve));
  }
  close(): void {
    this.listening.abort();
    this.started.complete();
    this.loaded.complete();
    this.closed(this);
  }

  private receive({ source, origin, data }: MessageEvent): void {
    if (source !== this.frame.contentWindow) return;
    if (typeof data === 'string')
      this.started.next(data); // the page to which sign-ins return
    else if (data.isLoaded) {
      this.started.next(`${origin}/`);
      this.loaded.next(`${origin}/`);
    } else {
      this.answers.get(data.id)?.(data.value);
      this.answers.delete(data.id);
    }
  }
}
