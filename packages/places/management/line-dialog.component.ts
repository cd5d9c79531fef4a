import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogTitleDirective } from '@velko/core/dialogs/dialog-title.directive';

/** What can be done with a line: it closes with "type" or "delete". */
@Component({
  selector: 'line-dialog',
  imports: [DialogTitleDirective, TranslatePipe],
  template: `
    <header class="modal-header border-0">
      <h2 dialogTitle>{{ typeName() | translate }}</h2>
      <button
        type="button"
        class="btn-close"
        [attr.aria-label]="'dialog-frame.component.html.Close' | translate"
        (click)="modal.dismiss()"
      ></button>
    </header>
    <div class="modal-footer border-0">
      <button type="button" class="btn btn-danger" (click)="modal.close('delete')">
        <i class="fa fa-trash"></i> Ta bort
      </button>
      <button type="button" class="btn btn-primary" ngbAutofocus (click)="modal.close('type')">
        <i class="fa fa-map-marker"></i> Byt platstyp
      </button>
    </div>
  `,
})
export class LineDialogComponent {
  protected readonly modal = inject(NgbActiveModal);
  readonly typeName = signal('');
}
