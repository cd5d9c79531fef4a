import { Component, computed, inject } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ARCHIVE_ENDINGS, type FileArchive, MEDIA_ENDINGS } from '../shared/file-archive';
import { FilesListSharedComponent } from '../shared/files-list-shared.component';

/** The applet's media library, or the archive of one of its projects: here each file has an address. */
@Component({
  selector: 'files-list',
  imports: [FilesListSharedComponent],
  template: '<files-list-shared [archive]="archive()" [url]="area.url()" />',
})
export class FilesListComponent {
  protected readonly area = inject(AppletArea);
  protected readonly archive = computed((): FileArchive => {
    const scope = this.area.scope();
    return {
      applet: this.area.applet(),
      scope,
      endings: scope ? ARCHIVE_ENDINGS : MEDIA_ENDINGS,
      hasPermission: (right) => this.area.hasPermission(right),
    };
  });
}
