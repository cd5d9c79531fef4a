import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiFailure, isAnswerLost } from '@velko/core/api/api-failure';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { TranslationService } from '@velko/core/translation/translation.service';
import { chooseFiles } from '@velko/core/uploads/choose-files';
import { FileDropDirective } from '@velko/core/uploads/file-drop.directive';
import { Uploader, type UploadTarget } from '@velko/core/uploads/uploader';
import type { SheetRefusal } from '@velko/records/contact-sheet';

const LOST =
  'contact-register-import.component.ts.No contact with the server. Perhaps the import has succeeded all the same: look before you start it again, or you get its contacts twice.';
const PROBLEMS: Readonly<Record<SheetRefusal['Problem'], string>> = {
  noSheet: 'contact-register-import.component.ts.This is no spreadsheet',
  unknownColumn: 'contact-register-import.component.ts.There is no column "{{column}}" to import',
  noHeading: 'contact-register-import.component.ts.Column {{column}} has no heading',
  unreadableCell: 'contact-register-import.component.ts.Row {{row}}: "{{column}}" cannot be read',
};

/** One kind of import, from its template to the start. One file waits at a time, and none once it has been sent. */
@Component({
  selector: 'import-section',
  imports: [FileDropDirective, TranslatePipe],
  templateUrl: './import-section.component.html',
  styleUrl: './import-section.component.css',
})
export class ImportSectionComponent {
  private readonly notifications = inject(NotificationService);
  private readonly translation = inject(TranslationService);
  private readonly uploader = inject(Uploader);

  /** A translation key. */
  readonly text = input.required<string>();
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
    this.notifications.closeErrors();
    try {
      await this.uploader.check(file, this.target());
      this.file.set(file);
    } catch (refusal) {
      await this.tellFailure(refusal);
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
      if (isAnswerLost(failure)) this.notifications.toastrError(LOST);
      else await this.tellFailure(failure);
    }
    this.progress.set(undefined);
    this.file.set(undefined);
  }

  private async tellFailure(failure: unknown): Promise<void> {
    const refusal: Partial<SheetRefusal> = Object(failure instanceof ApiFailure && failure.body);
    const { Problem: problem, Column: column = '', Row: row = '' } = refusal;
    const [failed, why] = await Promise.all([
      this.translation.get('contact-register-import.component.ts.The import failed'),
      this.translation.get(problem ? PROBLEMS[problem] : (failure as Error).message, { column, row }),
    ]);
    this.notifications.toastrError(`${failed}. ${why}`);
  }
  private target(): UploadTarget {
    return { api: 'contacts', resource: this.resource(), accept: '.xlsx', maxMegabytes: 1 };
  }
}
