import { afterNextRender, Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NotificationService } from './notification.service';

/**
 * The one place in which a program shows its toasts. It stands beside the program: an open dialog hides all around it from
 * screen readers, but what is told here they must hear.
 */
@Component({
  selector: 'toast-host',
  imports: [TranslatePipe],
  styleUrl: './toast-host.component.css',
  template: `
    <div class="toasts toast-bottom-center" aria-live="polite">
      @for (toast of notifications.toasts(); track toast) {
        <div class="toast-note" [class]="toast.kind" [attr.role]="toast.kind === 'error' ? 'alert' : null">
          <i class="fa" [class]="icons[toast.kind]"></i>
          <span>{{ toast.text | translate }}</span>
          @for (answer of toast.answers; track answer.text) {
            <button type="button" (click)="answer.choose()">{{ answer.text | translate }}</button>
          } @empty {
            <button
              type="button"
              class="icon-btn"
              [attr.aria-label]="'toast-host.component.html.Close' | translate"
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
  protected readonly notifications = inject(NotificationService);
  protected readonly icons = { success: 'fa-check-circle', error: 'fa-exclamation-circle', question: 'fa-user' };

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const hiding = new MutationObserver(() => host.removeAttribute('aria-hidden'));
    afterNextRender(() => {
      document.body.append(host);
      hiding.observe(host, { attributeFilter: ['aria-hidden'] });
    });
    inject(DestroyRef).onDestroy(() => {
      hiding.disconnect();
      host.remove();
    });
  }
}
