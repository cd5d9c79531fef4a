import { Component, inject, signal } from '@angular/core';
import { form, FormField } from '@angular/forms/signals';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '../dialogs/dialog-frame.component';
import { DateControlComponent } from '../forms/date-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { required } from '../forms/required';
import { SelectControlComponent } from '../forms/select-control.component';

@Component({
  selector: 'kit-form-dialog',
  imports: [DateControlComponent, DialogFrameComponent, FormField, FormFieldComponent, SelectControlComponent],
  template: `
    <dialog-frame title="Invite" confirmText="Send" [canConfirm]="form().valid()" (confirm)="modal.close(name())">
      <form-field label="Name" [field]="form"><input class="form-control" [formField]="form" /></form-field>
      <form-field label="Role"><select-control [items]="roles" [(value)]="role" /></form-field>
      <form-field label="Until"><date-control [(value)]="until" /></form-field>
    </dialog-frame>
  `,
})
export class KitFormDialogComponent {
  protected readonly modal = inject(NgbActiveModal);
  readonly name = signal('');
  protected readonly role = signal(1);
  protected readonly until = signal<string | null>(null);
  protected readonly form = form(this.name, (name) => required(name));
  protected readonly roles = ['Owner', 'Editor', 'Reader'].map((text, index) => ({ id: index + 1, text }));
}
