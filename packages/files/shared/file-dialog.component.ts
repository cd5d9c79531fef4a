import { Component, computed, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import type { AppletFile } from '@velko/records/applet-file';
import { FileFieldsComponent } from './file-fields.component';
import { fileForm } from './file-form';
import { FilePreviewComponent } from './file-preview.component';

/** A file over a library that is itself shown over another screen. Closes with the file as it was stored. */
@Component({
  selector: 'file-dialog',
  imports: [DialogFrameComponent, FileFieldsComponent, FilePreviewComponent],
  template: `
    @if (file(); as file) {
      <dialog-frame
        [title]="file.fileName"
        [confirmText]="canEdit() ? 'file-detail.component.html.Save' : undefined"
        [saving]="form"
      >
        <file-preview class="mb-4" [file]="file" />
        <div [class.read-only]="!canEdit()" [attr.inert]="canEdit() ? null : ''">
          <file-fields [file]="file" [fields]="form.fields" [files]="files()" />
        </div>
      </dialog-frame>
    }
  `,
})
export class FileDialogComponent {
  private readonly modal = inject(NgbActiveModal);

  /** The library, and which of its files is meant. */
  readonly files = signal<readonly AppletFile[]>([]);
  readonly appletFileGuid = signal<string | undefined>(undefined);
  readonly canEdit = signal(false);

  protected readonly file = computed(() =>
    this.files().find(({ appletFileGuid }) => appletFileGuid === this.appletFileGuid()),
  );
  protected readonly form = fileForm({
    record: this.appletFileGuid,
    file: this.file,
    saved: (file) => this.modal.close(file),
  });
}
