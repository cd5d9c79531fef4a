import { inject, Injectable, InjectionToken } from '@angular/core';
import { Leaving } from '../routing/leaving';
import { type CodePackage, PHONE } from './phone';

export type CodeStatus = 'checking' | 'downloading' | 'installing' | 'installed' | 'up to date' | 'failed';

/** The public half of the key that the app's code is signed with: RSA, as SPKI in base64. */
export const CODE_KEY = new InjectionToken<string>('code key');

/** Brings newer code of the app onto the phone without its store. */
@Injectable({ providedIn: 'root' })
export class CodeUpdates {
  private readonly code = inject(PHONE).code;
  private readonly key = inject(CODE_KEY);
  private readonly leaving = inject(Leaving);

  /** Reports each step. After "installed" the app starts anew: what was written meanwhile would be lost by it. */
  async sync(report: (status: CodeStatus) => void): Promise<void> {
    report('checking');
    try {
      const newest = await this.code.newest();
      if (!newest || newest.bundleId === (await this.code.current())) return report('up to date');
      if (!(await this.isSigned(newest))) throw new Error(`Package ${newest.bundleId} has a wrong signature`);
      report('downloading');
      await this.code.download(newest);
      report('installing');
      await this.code.use(newest.bundleId);
      if (this.leaving.losesWork()) return report('up to date');
      report('installed');
      this.code.restart();
    } catch (error) {
      console.warn('The code of the app was not updated.', error);
      report('failed');
    }
  }

  private async isSigned({ bundleId, checksum, signature }: CodePackage): Promise<boolean> {
    const algorithm = { name: 'RSASSA-PKCS1-v1_5', hash: 'SHA-256' };
    const key = await crypto.subtle.importKey('spki', bytesOf(this.key), algorithm, false, ['verify']);
    const text = new TextEncoder().encode(`${bundleId}\n${checksum}`);
    return crypto.subtle.verify(algorithm, key, bytesOf(signature), text);
  }
}

const bytesOf = (base64: string): Uint8Array<ArrayBuffer> =>
  Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
