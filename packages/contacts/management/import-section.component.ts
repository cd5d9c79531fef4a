import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isAnswerLost } from '@velko/core/api/api-failure';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { chooseFiles } from '@velko/core/uploads/choose-files';
import { FileDropDirective } from '@velko/core/uploads/file-drop.directive';
import { Uploader, type UploadTarget } from '@velko/core/uploads/uploader';

const LOST =
  'contact-register-import.component.ts.No contact with the server. Perhaps the import has succeeded all the same: look before you start it again, or you get its contacts twice.';

/** One kind of import, from its template to the start. One file waits at a time, and none once it has been sent. */
@Component({
  selector: 'import-section',
  imports: [FileDropDirective, TranslatePipe],
  templateUrl: './import-section.component.html',
  styleUrl: './import-section.component.css',
})
export class ImportSectionComponent {
  private readonly notifications = inject(NotificationService);
  private readonly uploader = inject(Uploader);

  /** A translation key. */
  readonly title = input.required<string>();
  /** "api/contacts/import/<register's guid>" */
  readonly resource = input.required<string>();
  readonly disabled = input(false);
  readonly downloadTemplate = output<void>();

  protected readonly file = signal<File | undefined>(undefined);
  /** The part that has been sent, from 0 to 1, while an import runs. */
  protected readonly progress = signal<number | undefined>(undefined);
  protected readonly isRunning = computed(() => this.progress() !== undefined);

  constructor() {
    // Whoever leaves in the meantime learns first how it ends.
    unsavedWork({ hasChanges: this.isRunning, isSaving: this.isRunning });
  }

  protected onChoose(): void {
    chooseFiles('.xlsx', false, (files) => void this.take(files));
  }
  /** A refused file changes nothing: the one that waits goes on waiting. */
  protected async take([file]: readonly File[]): Promise<void> {
    if (!file || this.isRunning()) return;
    try {
      await this.uploader.check(file, this.target());
      this.file.set(file);
    } catch (refusal) {
      this.notifications.toastrError(refusal);
    }
  }
  protected async onStart(): Promise<void> {
    const file = this.file();
    if (!file || this.isRunning()) return;
    this.notifications.closeErrors();
    this.progress.set(0);
    try {
      await this.uploader.send(file, this.target(), (sent) => this.progress.set(sent));
      this.notifications.toastrSuccess('contact-register-import.component.ts.The import was succesful');
    } catch (failure) {
      this.notifications.toastrError(isAnswerLost(failure) ? LOST : failure);
    }
    this.progress.set(undefined);
    this.file.set(undefined);
  }

  private target(): UploadTarget {
    return { api: 'contacts', resource: this.resource(), accept: '.xlsx', maxMegabytes: 1 };
  }
}
