import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import { type AppletFile, fileKind, kilobytes, thumbnailOf } from '@velko/records/applet-file';
import { getObjectTags } from '@velko/records/tags';
import type { FileValues } from './file-form';

/** All that is known of a file, with what can be changed of it. */
@Component({
  selector: 'file-fields',
  imports: [DatePipe, FormField, FormFieldComponent, ImageUploadComponent, SelectControlComponent, TranslatePipe],
  templateUrl: './file-fields.component.html',
  host: { class: 'd-block', style: 'max-width: 43rem' },
})
export class FileFieldsComponent {
  private readonly notifications = inject(NotificationService);

  readonly file = input.required<AppletFile>();
  readonly fields = input.required<FieldTree<FileValues>>();
  /** The whole archive: its tags are offered. */
  readonly files = input.required<readonly AppletFile[]>();

  protected readonly kilobytes = kilobytes;
  /** Others have a glyph for their kind. */
  protected readonly hasThumbnail = computed(() => ['image', 'video'].includes(fileKind(this.file()) ?? ''));
  private readonly opened = Date.now();
  protected readonly thumbnail = computed(() => thumbnailOf(this.file(), this.opened));
  protected readonly tagItems = computed(() => getObjectTags(this.files()).map((tag) => ({ id: tag, text: tag })));
  protected readonly isNewTag = (text: string): boolean => text.length > 2 && !/[\s,]/.test(text);

  protected async onCopy(): Promise<void> {
    const copied = navigator.clipboard.writeText(this.file().filePath);
    await this.notifications.report(copied, 'file-detail.component.ts.The address has been copied');
  }
}
