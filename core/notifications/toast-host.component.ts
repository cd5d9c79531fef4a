import { afterNextRender, Component, DestroyRef, ElementRef, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  NavigationStart,
  Router,
} from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { NotificationService, type Toast } from './notification.service';

const SENT_AWAY_MS = 500;

/** The one place in which a program shows its toasts. */
@Component({
  selector: 'toast-host',
  // A press there is none beside an open menu.
  host: { '(mousedown)': '$event.stopPropagation()', '(touchstart)': '$event.stopPropagation()' },
  imports: [TranslatePipe],
  styleUrl: './toast-host.component.css',
  template: `
    <div #list class="toasts toast-bottom-center" aria-live="polite">
      @for (toast of notifications.toasts(); track toast) {
        <div class="toast-note" [class]="toast.kind" [attr.role]="toast.kind === 'error' ? 'alert' : null">
          <i class="fa" [class]="icons[toast.kind]"></i>
          <span>{{ toast.text | translate }}{{ filesOf(toast) }}</span>
          @for (answer of toast.answers; track answer.text) {
            <button type="button" (click)="answer.choose()">{{ answer.text | translate }}</button>
          }
          @if (toast.kind !== 'question') {
            <button
              type="button"
              class="icon-btn"
              [attr.aria-label]="'toast-host.component.html.Hide message' | translate"
              (mousedown)="$event.preventDefault()"
              (click)="notifications.close(toast)"
            >
              <i class="fa fa-times"></i>
            </button>
          }
        </div>
      }
    </div>
  `,
})
export class ToastHostComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly list = viewChild.required<ElementRef<HTMLElement>>('list');
  protected readonly notifications = inject(NotificationService);
  protected readonly icons = { success: 'fa-check-circle', error: 'fa-exclamation-circle', question: 'fa-user' };

  protected filesOf(toast: Toast): string {
    const names = [...toast.attempts().values()].filter(Boolean).join(', ');
    return names && ` (${names})`;
  }

  constructor() {
    this.goIntoDialogs();
    afterNextRender(() => this.makeRoom());
    this.closeErrorsOfLeftPages();
  }

  /** A dialog hides the rest of the page from screen readers, and keeps the keyboard: the toasts go into the topmost one. */
  private goIntoDialogs(): void {
    const host: HTMLElement = inject(ElementRef).nativeElement;
    let home: Element | null = null;
    const dialogs = new MutationObserver(() => {
      home ??= host.parentElement;
      const place = [...document.querySelectorAll('ngb-modal-window')].at(-1) ?? home;
      if (host.parentElement !== place) place?.append(host);
    });
    dialogs.observe(document.body, { childList: true });
    this.destroyRef.onDestroy(() => dialogs.disconnect());
  }

  /** What was pressed may have to be pressed again: it moves up where a message has come over it. */
  private makeRoom(): void {
    const list = this.list().nativeElement;
    const { style } = document.documentElement;
    let pressed: Element | undefined;
    const onClick = ({ target }: Event) => (pressed = target as Element);
    document.addEventListener('click', onClick, { capture: true });
    const sizes = new ResizeObserver(() => {
      const height = list.offsetHeight;
      style.setProperty('--toasts', height ? `calc(${height}px + var(--v-5))` : '');
      // The field that they stand above in a chat may have been scrolled away.
      const { top, bottom } = list.getBoundingClientRect();
      if (!height) list.classList.remove('apart');
      else if (bottom < 0 || top > innerHeight) list.classList.add('apart');
      const place = list.getBoundingClientRect();
      const covered = pressed?.getBoundingClientRect();
      if (covered && covered.bottom > place.top && covered.top < place.bottom)
        pressed?.scrollIntoView({ block: 'nearest' });
    });
    sizes.observe(list);
    this.destroyRef.onDestroy(() => {
      sizes.disconnect();
      style.removeProperty('--toasts');
      document.removeEventListener('click', onClick, { capture: true });
    });
  }

  /** An error stays until it is closed or its page is left. One that has sent the member elsewhere goes along. */
  private closeErrorsOfLeftPages(): void {
    let left: readonly Toast[] | undefined;
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        if (event instanceof NavigationStart) {
          const isOfPage = ({ kind, shownAt }: Toast) => kind === 'error' && shownAt < Date.now() - SENT_AWAY_MS;
          left ??= this.notifications.toasts().filter(isOfPage);
        } else if (event instanceof NavigationEnd) {
          left?.forEach((toast) => this.notifications.close(toast));
          left = undefined;
        } else if (event instanceof NavigationError) {
          left = undefined;
        } else if (event instanceof NavigationCancel) {
          const goesOn = [NavigationCancellationCode.Redirect, NavigationCancellationCode.SupersededByNewNavigation];
          if (!goesOn.includes(event.code!)) left = undefined;
        }
      });
  }
}
