import { Component, inject, signal } from '@angular/core';
import { form, FormField, required, submit } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { NotificationService } from '@velko/core/notifications/notification.service';

/** Asks for a new applet's name and creates it. Closes with the applet's guid. */
@Component({
  selector: 'applet-create',
  imports: [DialogFrameComponent, FormField, FormFieldComponent, TranslatePipe],
  template: `
    <dialog-frame
      title="applet-create.component.html.New applet"
      confirmText="applet-create.component.html.Create"
      [canConfirm]="form().valid()"
      [isBusy]="form().submitting()"
      (confirm)="onCreate()"
    >
      <form-field label="applet-create.component.html.Name" [field]="form.Name">
        <input
          class="form-control"
          ngbAutofocus
          [placeholder]="'applet-create.component.html.Name' | translate"
          [formField]="form.Name"
        />
      </form-field>
    </dialog-frame>
  `,
})
export class AppletCreateComponent {
  private readonly appletService = inject(AppletService);
  private readonly modal = inject(NgbActiveModal);
  private readonly notifications = inject(NotificationService);

  /** Only the name is asked for; all else can be changed later. */
  private readonly applet = signal({
    SubscriptionId: inject(AuthService).user()?.subscriptionMember?.subscriptionId,
    Name: '',
    Language: 'sv-SE',
    Url: 'auto',
    PrimaryColor: '#FFFFFF',
    PrimaryTextColor: '#676a6c',
    SecondaryColor: '#E99619',
    SecondaryTextColor: '#FFFFFF',
    LinkColor: '#E99619',
    LinkTextColor: '#FFFFFF',
  });
  protected readonly form = form(this.applet, (applet) => required(applet.Name));

  protected async onCreate(): Promise<void> {
    await submit(this.form, async () => {
      const created = this.appletService.postApplet(this.applet());
      const success = 'applet-create.component.ts.The applet has been created';
      if (await this.notifications.report(created, success)) this.modal.close((await created).appletGuid);
    });
  }
}
