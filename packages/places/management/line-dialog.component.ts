import { Component, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';

/** What can be done with a line: it closes with "type" or "delete". */
@Component({
  selector: 'line-dialog',
  imports: [DialogFrameComponent],
  template: `
    <dialog-frame [title]="typeName()">
      <!-- These texts are meant to be Swedish in every language. -->
      <div class="d-grid gap-2">
        <button type="button" class="btn btn-primary" ngbAutofocus (click)="modal.close('type')">
          <i class="fa fa-map-marker"></i> Byt platstyp
        </button>
        <button type="button" class="btn btn-danger" (click)="modal.close('delete')">
          <i class="fa fa-trash"></i> Ta bort
        </button>
      </div>
    </dialog-frame>
  `,
})
export class LineDialogComponent {
  protected readonly modal = inject(NgbActiveModal);
  /** A type's name, or a translation key. */
  readonly typeName = signal('');
}
