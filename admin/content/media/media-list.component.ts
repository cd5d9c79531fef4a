import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletService } from '@velko/core/applets/applet.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { TagFilterComponent, tickedTags } from '@velko/core/lists/tag-filter.component';
import { fileGlyph } from '@velko/core/media/file-label.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { FilterPipe } from '@velko/core/pipes/filter.pipe';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import { UploadZoneComponent } from '@velko/core/uploads/upload-zone.component';
import type { Applet } from '@velko/records/applet';
import { type AppletFile, filesWithTags, kilobytes } from '@velko/records/applet-file';
import type { PermissionRight } from '@velko/records/plugin';
import { getObjectTags } from '@velko/records/tags';
import { AppletFileService } from './applet-file.service';
import { FileDialogComponent } from './file-dialog.component';

/** The files of an applet. New ones are chosen, or dropped anywhere on the list. */
@Component({
  selector: 'media-list',
  imports: [
    DatePipe,
    ListFrameComponent,
    ListItemComponent,
    OutsideLinkDirective,
    TagFilterComponent,
    TranslatePipe,
    UploadZoneComponent,
  ],
  templateUrl: './media-list.component.html',
  styleUrl: './media-list.component.css',
})
export class MediaListComponent {
  private readonly appletService = inject(AppletService);
  private readonly fileService = inject(AppletFileService);
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);

  readonly applet = input.required<Applet>();
  /** The address that those of the files begin with. Without one they open in dialogs. */
  readonly url = input<string>();

  protected readonly accept = '.jpg,.jpeg,.png,.gif,.mp4,.mov,.mp3,.wav,.pdf,.xls,.xlsx,.doc,.docx';
  protected readonly files = loaded(
    () => (this.hasPermission('read') ? this.applet().appletGuid : undefined),
    (guid) => this.fileService.getFiles(guid),
    [],
  );
  protected readonly tags = computed(() => getObjectTags(this.files.value()));
  protected readonly ticked = tickedTags(this.tags);
  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  private readonly sorted = computed(() => new SortPipe().transform(this.files.value(), 'fileName'));
  private readonly found = computed(() =>
    filesWithTags(new FilterPipe().transform(this.sorted(), 'fileName', this.search(), true), this.ticked()),
  );
  protected readonly shown = inParts(this.found, this.viewMode);

  private readonly zone = viewChild.required(UploadZoneComponent);
  /** The part that has been sent of all files on their way. */
  protected readonly progress = computed(() => {
    const files = this.zone().files();
    return files.reduce((sum, { progress }) => sum + progress, 0) / files.length;
  });
  protected readonly canCreate = computed(() => this.hasPermission('create'));
  protected readonly canDelete = computed(() => this.hasPermission('delete'));
  protected readonly kilobytes = kilobytes;
  protected readonly glyphOf = fileGlyph;

  protected async onOpen({ appletFileGuid }: AppletFile): Promise<void> {
    const changed = await this.dialogs.open<AppletFile, FileDialogComponent>(FileDialogComponent, (dialog) => {
      dialog.files.set(this.files.value());
      dialog.appletFileGuid.set(appletFileGuid);
      dialog.canEdit.set(this.hasPermission('edit'));
    });
    if (changed) this.files.reload();
  }

  /** A new file gets the ticked tags, so that it shows among those on screen. */
  protected async onUploaded(stored: Partial<AppletFile>): Promise<void> {
    const file = { ...stored, appletId: this.applet().appletId, tags: this.ticked().join() || undefined };
    const success = 'media-list.component.ts.The file has been saved';
    if (await this.notifications.report(this.fileService.postFile(file as AppletFile), success)) this.files.reload();
  }
  protected async onDelete({ appletFileGuid }: AppletFile): Promise<void> {
    const question = 'media-list.component.html.Do you want to delete this file?';
    if (!(await this.dialogs.confirmDelete(question))) return;
    const success = 'media-list.component.ts.The file has been deleted';
    if (await this.notifications.report(this.fileService.deleteFile(appletFileGuid!), success)) this.files.reload();
  }

  private hasPermission(right: PermissionRight): boolean {
    return this.appletService.hasPluginPermission(this.applet(), 'media', right);
  }
}
