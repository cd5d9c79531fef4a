import { Component, signal } from '@angular/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import type { FileArchive } from './file-archive';
import { FilesListSharedComponent } from './files-list-shared.component';

/** An archive over the widget editor, which keeps its changes meanwhile. */
@Component({
  selector: 'files-dialog',
  imports: [DialogFrameComponent, FilesListSharedComponent],
  template: `
    <dialog-frame title="files-widget-editor.component.html.Manage files">
      @if (archive(); as archive) {
        <files-list-shared [archive]="archive" />
      }
    </dialog-frame>
  `,
})
export class FilesDialogComponent {
  readonly archive = signal<FileArchive | undefined>(undefined);
}
