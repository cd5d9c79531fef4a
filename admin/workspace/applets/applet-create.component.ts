import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { savedForm } from '@velko/core/panes/saved-form';
import { inPascalCase } from '@velko/records/key-case';

/** Asks for a new applet's name and creates it. Closes with the applet's guid. */
@Component({
  selector: 'applet-create',
  imports: [DialogFrameComponent, FormField, FormFieldComponent, TranslatePipe],
  template: `
    <dialog-frame
      title="applet-create.component.html.New applet"
      confirmText="applet-create.component.html.Create"
      [saving]="form"
    >
      <form-field isRequired label="applet-create.component.html.Name" [field]="form.fields.Name">
        <input
          class="form-control"
          ngbAutofocus
          [placeholder]="'applet-create.component.html.Name' | translate"
          [formField]="form.fields.Name"
        />
      </form-field>
    </dialog-frame>
  `,
})
export class AppletCreateComponent {
  private readonly appletService = inject(AppletService);
  private readonly modal = inject(NgbActiveModal);

  /** Only the name is asked for; all else can be changed later. */
  private readonly applet = {
    subscriptionId: inject(AuthService).user()?.subscriptionMember?.subscriptionId,
    language: 'sv-SE',
    url: 'auto',
    primaryColor: '#FFFFFF',
    primaryTextColor: '#676a6c',
    secondaryColor: '#E99619',
    secondaryTextColor: '#FFFFFF',
    linkColor: '#E99619',
    linkTextColor: '#FFFFFF',
  };
  protected readonly form = savedForm({
    record: () => undefined,
    stored: () => ({ Name: '' }),
    rules: (applet) => required(applet.Name),
    save: async ({ Name }) => {
      const { appletGuid } = await this.appletService.post(inPascalCase({ ...this.applet, name: Name }));
      this.modal.close(appletGuid);
    },
    success: 'applet-create.component.ts.The applet has been created',
  });
}
