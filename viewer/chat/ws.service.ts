import { Injectable } from '@angular/core';
import { Observable } from 'rxjs';

/** The web socket of the component that provides it. What its frames say is its user's business. */
@Injectable()
export class WsService {
  private ws?: WebSocket;

  /** Listening opens a socket and brings the text of each frame; it fails when the socket closes. Its end closes it. */
  connect(address: string): Observable<string> {
    return new Observable((listener) => {
      const ws = new WebSocket(address);
      this.ws = ws;
      ws.onmessage = ({ data }) => listener.next(String(data));
      ws.onclose = ({ code }) => listener.error(new Error(`The web socket has closed (${code})`));
      return () => ws.close();
    });
  }

  /** Sends a value as JSON. False when no socket is open: nothing leaves then. */
  send(value: unknown): boolean {
    if (this.ws?.readyState !== WebSocket.OPEN) return false;
    this.ws.send(JSON.stringify(value));
    return true;
  }
}
