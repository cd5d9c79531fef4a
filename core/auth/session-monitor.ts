const INTERVAL_MS = 2000;

/** Asks the authorization server's own frame, every two seconds, whether the person's session there is still the same. */
export class SessionMonitor {
  private frame?: HTMLIFrameElement;
  private timer?: ReturnType<typeof setInterval>;
  private question = '';

  constructor(
    private readonly unchanged: () => void,
    private readonly changed: () => void,
  ) {}

  start(page: string, clientId: string, sessionState: string): void {
    this.question = `${clientId} ${sessionState}`;
    if (this.frame) return;
    const { origin } = new URL(page);
    const frame = document.createElement('iframe');
    frame.hidden = true;
    frame.src = page;
    const ask = () => frame.contentWindow?.postMessage(this.question, origin);
    frame.addEventListener('load', ask);
    document.body.append(frame);
    this.frame = frame;
    addEventListener('message', this.receive);
    this.timer = setInterval(ask, INTERVAL_MS);
  }

  stop(): void {
    clearInterval(this.timer);
    removeEventListener('message', this.receive);
    this.frame?.remove();
    this.frame = undefined;
  }

  private readonly receive = ({ source, data }: MessageEvent): void => {
    if (source !== this.frame?.contentWindow) return;
    if (data === 'unchanged') this.unchanged();
    if (data !== 'changed') return;
    this.stop();
    this.changed();
  };
}
