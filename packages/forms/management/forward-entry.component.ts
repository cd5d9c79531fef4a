import { Component, inject, input, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { copyMail } from '../shared/copy-mail';
import { FormContentService } from '../shared/form-content.service';

/** Sends an entry to somebody as a PDF. */
@Component({
  selector: 'forward-entry',
  imports: [
    FormField,
    FormFieldComponent,
    NgbDropdown,
    NgbDropdownMenu,
    NgbDropdownToggle,
    PressOnceDirective,
    TranslatePipe,
  ],
  templateUrl: './forward-entry.component.html',
})
export class ForwardEntryComponent {
  private readonly auth = inject(AuthService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormContentService);

  readonly guid = input.required<string>();
  protected readonly isSending = signal(false);
  protected readonly mail = copyMail();

  protected async onSend(): Promise<void> {
    if (!this.mail().valid() || this.isSending()) return;
    this.isSending.set(true);
    const culture = this.auth.user()?.subscriptionMember?.culture ?? '';
    const forwarding = this.service.forwardForm(this.guid(), { ...this.mail().value(), culture });
    await this.notifications.report(forwarding, 'form-content.component.ts.The form has been forwarded', this);
    this.isSending.set(false);
  }
}
