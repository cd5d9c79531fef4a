import { Component, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { DownloadFileService } from '@velko/core/files/download-file.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletObject } from '@velko/records/applet-object';

/** A button that saves the object as it is on screen. The phone app can't save files and shows none. */
@Component({
  selector: 'pdf-widget',
  imports: [TranslatePipe],
  template: `
    @if (!isPhone) {
      <button type="button" class="btn btn-default" [attr.aria-busy]="isSaving()" (click)="onDownloadFile()">
        <i [class]="'fa ' + downloadIcon()"></i>
        {{ downloadText() ?? ('pdf-widget.component.ts.Save as PDF' | translate) }}
      </button>
    }
    @if (isSaving()) {
      <i class="fa fa-spinner fa-spin pdf-progress not-in-pdf"></i>
    }
  `,
  styleUrl: './pdf-widget.component.css',
})
export class PdfWidgetComponent {
  protected readonly isPhone = inject(ENVIRONMENT).environment === 'phone';
  private readonly files = inject(DownloadFileService);
  private readonly notifications = inject(NotificationService);

  readonly object = input<AppletObject>();
  readonly downloadIcon = input('fa-file-pdf-o');
  readonly downloadText = input<string>();
  protected readonly isSaving = signal(false);

  protected async onDownloadFile(): Promise<void> {
    const element = document.querySelector<HTMLElement>('applet-object-detail');
    if (!element || this.isSaving()) return;
    this.isSaving.set(true);
    try {
      const { elementToPdf } = await import('@velko/core/files/element-to-pdf');
      this.files.download(await elementToPdf(element), `${this.object()?.name}.pdf`, 'application/pdf');
    } catch (failure) {
      console.error(failure);
      this.notifications.toastrError('pdf-widget.component.ts.The PDF could not be made');
    } finally {
      this.isSaving.set(false);
    }
  }
}
