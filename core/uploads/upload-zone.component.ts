import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import type { ApiName } from '../api/api.service';
import { NotificationService } from '../notifications/notification.service';
import { TranslationService } from '../translation/translation.service';
import { chooseFiles } from './choose-files';
import { FileDropDirective } from './file-drop.directive';
import { type StoredFile, Uploader } from './uploader';

/**
 * Sends several files, each by itself: those that are dropped on it, and those that are chosen with a button inside.
 * <upload-zone #zone …><button type="button" (click)="zone.choose()">…</button></upload-zone>
 */
@Component({
  selector: 'upload-zone',
  template: '<ng-content />',
  styles: ':host { display: block; }',
  hostDirectives: [FileDropDirective],
})
export class UploadZoneComponent {
  private readonly destroyRef = inject(DestroyRef);
  private readonly uploader = inject(Uploader);
  private readonly notifications = inject(NotificationService);
  private readonly translation = inject(TranslationService);

  /** Whose files they are. */
  readonly api = input.required<ApiName>();
  readonly resource = input.required<string>();
  /** The endings that are taken, as in ".png,.jpg"; all without one. */
  readonly accept = input('');
  readonly maxMegabytes = input(5);
  /** How many may be on their way at the same time. */
  readonly maxFiles = input(Infinity);
  /** A visitor's files go without a token. */
  readonly isAnonymous = input(false);

  readonly uploaded = output<StoredFile>();
  private readonly sending = signal<readonly File[]>([]);
  readonly isUploading = computed(() => this.sending().length > 0);

  constructor() {
    inject(FileDropDirective).fileDrop.subscribe((files) => this.send(files));
  }

  /** Opens the file chooser; must be called by a click. */
  choose(): void {
    chooseFiles(this.accept(), this.maxFiles() > 1, (files) => this.send(files));
  }

  private send(files: readonly File[]): void {
    for (const file of files) void this.notifications.report(this.sendFile(file));
  }
  private async sendFile(file: File): Promise<void> {
    if (this.sending().length >= this.maxFiles()) {
      const text = 'upload-zone.component.ts.No more than {{maxFiles}} files can be uploaded at a time.';
      throw new Error(await this.translation.get(text, { maxFiles: this.maxFiles() }));
    }
    this.sending.update((files) => [...files, file]);
    const [api, resource, accept] = [this.api(), this.resource(), this.accept()];
    const target = { api, resource, accept, maxMegabytes: this.maxMegabytes(), isAnonymous: this.isAnonymous() };
    try {
      const stored = await this.uploader.send(file, target);
      if (!this.destroyRef.destroyed) this.uploaded.emit(stored);
    } finally {
      this.sending.update((files) => files.filter((each) => each !== file));
    }
  }
}
