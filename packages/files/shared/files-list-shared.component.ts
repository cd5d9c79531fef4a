import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { withActions } from '@velko/core/lists/record-list';
import { TagFilterComponent, tickedTags } from '@velko/core/lists/tag-filter.component';
import { listOf } from '@velko/core/lists/whole-list';
import { fileGlyph } from '@velko/core/media/file-label.component';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { chooseFiles } from '@velko/core/uploads/choose-files';
import { FileDropDirective } from '@velko/core/uploads/file-drop.directive';
import { type AppletFile, kilobytes, thumbnailOf } from '@velko/records/applet-file';
import { getObjectTags, withTags } from '@velko/records/tags';
import { AppletFileService } from './applet-file.service';
import type { FileArchive } from './file-archive';
import { FileDialogComponent } from './file-dialog.component';
import { archiveFiles } from './archive-files';
import { FileUploads } from './file-uploads';

/** The files of an archive. New ones are chosen, or dropped anywhere on the list. */
@Component({
  selector: 'files-list-shared',
  imports: [
    DatePipe,
    FileDropDirective,
    ListFrameComponent,
    ListItemComponent,
    OutsideLinkDirective,
    TagFilterComponent,
    TranslatePipe,
  ],
  templateUrl: './files-list-shared.component.html',
  styleUrl: './files-list-shared.component.css',
})
export class FilesListSharedComponent {
  private readonly fileService = inject(AppletFileService);
  private readonly dialogs = inject(DialogService);
  private readonly uploads = inject(FileUploads);

  readonly archive = input.required<FileArchive>();
  /** The address that those of the files begin with. Without one they open in dialogs. */
  readonly url = input<string>();

  private readonly files = archiveFiles(this.archive);
  protected readonly tags = computed(() => getObjectTags(this.files.value()));
  protected readonly ticked = tickedTags(this.tags);
  protected readonly all = withActions(
    listOf(this.files.value, () => this.files, {
      by: 'fileName',
      only: () => withTags(this.files.value(), this.ticked()),
    }),
    {
      question: 'files-list-shared.component.html.Do you want to delete this file?',
      deleted: 'files-list-shared.component.ts.The file has been deleted',
      delete: (file: AppletFile) => this.fileService.delete(file),
      can: (right) => this.archive().hasPermission(right),
    },
  );
  protected readonly progress = computed(() => this.uploads.progressOf(this.archive().applet));

  protected readonly kilobytes = kilobytes;
  protected readonly glyphOf = (file: AppletFile): string =>
    file.isConverting ? 'fa-spinner fa-spin' : fileGlyph(file);
  /** A thumbnail that was replaced may have kept its address. */
  private readonly opened = Date.now();
  protected readonly pictureOf = (file: AppletFile): string | null =>
    file.isConverting ? null : thumbnailOf(file, this.opened);

  protected onNewFile(): void {
    chooseFiles(this.archive().endings, true, (files) => this.onFiles(files));
  }
  /** New files get the ticked tags, so that they show among those on screen. */
  protected onFiles(files: readonly File[]): void {
    void this.uploads.add(files, this.archive(), this.ticked());
  }

  protected async onOpen({ appletFileGuid }: AppletFile): Promise<void> {
    const changed = await this.dialogs.open<AppletFile, FileDialogComponent>(FileDialogComponent, (dialog) => {
      dialog.files.set(this.files.value());
      dialog.appletFileGuid.set(appletFileGuid);
      dialog.canEdit.set(this.archive().hasPermission('edit'));
    });
    if (changed) this.files.reload();
  }
}
