import { Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { CodeStatus } from './code-updates';
import { PhoneShellService } from './phone-shell.service';

const TEXTS: Partial<Record<CodeStatus, string>> = {
  downloading: 'native-shell.service.ts.Downloading update',
  installing: 'native-shell.service.ts.Installing update',
  installed: 'native-shell.service.ts.Update installed',
};

/** Tells of a code update while it goes on: the app will start anew by itself. */
@Component({
  selector: 'code-notice',
  imports: [TranslatePipe],
  template: `
    @if (text(); as text) {
      <p role="status" [class]="shell.noticePlace()">{{ text | translate }}{{ isDone() ? '' : '...' }}</p>
    }
  `,
  styles: `
    p {
      position: fixed;
      z-index: 1090;
      left: 50%;
      width: max-content;
      max-width: calc(100vw - 2 * var(--v-4));
      margin: 0;
      padding: var(--v-3) var(--v-4);
      border-radius: var(--v-radius-lg);
      background: var(--v-ink);
      box-shadow: var(--v-shadow-lg);
      color: #fff;
      translate: -50% 0;
    }
    .bottom {
      bottom: var(--v-5);
    }
    .center {
      top: 50%;
    }
  `,
})
export class CodeNoticeComponent {
  protected readonly shell = inject(PhoneShellService);
  private readonly status = computed(() => this.shell.codeStatus() ?? 'checking');
  protected readonly text = computed(() => TEXTS[this.status()]);
  protected readonly isDone = computed(() => this.status() === 'installed');
}
