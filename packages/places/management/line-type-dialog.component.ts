import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';

/** Chooses a line's type by its name: it closes with that, or with '' for none. */
@Component({
  selector: 'line-type-dialog',
  imports: [DialogFrameComponent, TranslatePipe],
  template: `
    <dialog-frame
      title="places-list.component.ts.Choose place type"
      confirmText="places-list.component.ts.OK"
      (confirm)="modal.close(select.value)"
    >
      <select
        #select
        class="form-select form-control"
        [attr.aria-label]="'places-list.component.ts.Choose place type' | translate"
      >
        <option value="">{{ 'places-list.component.ts.Standard' | translate }}</option>
        @for (name of names(); track name) {
          <option [value]="name" [selected]="name === chosen()">{{ name }}</option>
        }
      </select>
    </dialog-frame>
  `,
})
export class LineTypeDialogComponent {
  protected readonly modal = inject(NgbActiveModal);
  readonly names = signal<readonly string[]>([]);
  readonly chosen = signal<string | null>(null);
}
