import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** How long a new socket may stay silent. */
const PATIENCE_MS = 10_000;

/** The web socket of the component that provides it. What its frames say is its user's business. */
@Injectable()
export class WsService {
  private ws?: WebSocket;

  /**
   * Listening opens a socket and brings the text of each frame; it fails when the socket closes, or begins with silence.
   * Its end closes it.
   */
  connect(address: string): Observable<string> {
    return new Observable((listener) => {
      const ws = new WebSocket(address);
      this.ws = ws;
      const silence = setTimeout(() => listener.error(new Error('The web socket stays silent')), PATIENCE_MS);
      ws.onmessage = ({ data }) => {
        clearTimeout(silence);
        listener.next(String(data));
      };
      ws.onclose = ({ code }) => listener.error(new Error(`The web socket has closed (${code})`));
      return () => {
        clearTimeout(silence);
        ws.close();
      };
    });
  }

  /** Sends a value as JSON. False when no socket is open: nothing leaves then. */
  send(value: unknown): boolean {
    if (this.ws?.readyState !== WebSocket.OPEN) return false;
    this.ws.send(JSON.stringify(value));
    return true;
  }
}
