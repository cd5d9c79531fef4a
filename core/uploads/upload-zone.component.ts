import { Component, computed, DestroyRef, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ApiName } from '../api/api.service';
import { NotificationService } from '../notifications/notification.service';
import { TranslationService } from '../translation/translation.service';
import { chooseFiles } from './choose-files';
import { FileDropDirective } from './file-drop.directive';
import { type StoredFile, Uploader, type UploadTarget } from './uploader';

interface ZoneFile {
  readonly file: File;
  readonly state: 'waiting' | 'sending' | 'done' | 'failed';
  /** The part that has been sent, from 0 to 1. */
  readonly progress: number;
  /** The address of a picture's own bytes. */
  readonly preview?: string;
}

/**
 * Takes several files, dropped or chosen, and sends each by itself. Without content of its own it shows a well to drop
 * into; a screen can show its own button instead:
 * <upload-zone #zone …><button type="button" (click)="zone.choose()">…</button></upload-zone>
 */
@Component({
  selector: 'upload-zone',
  imports: [TranslatePipe],
  templateUrl: './upload-zone.component.html',
  styleUrl: './upload-zone.component.css',
  hostDirectives: [{ directive: FileDropDirective, inputs: ['refusesFiles: disabled'] }],
})
export class UploadZoneComponent {
  private readonly uploader = inject(Uploader);
  private readonly notifications = inject(NotificationService);
  private readonly translation = inject(TranslationService);

  /** Whose files they are. */
  readonly api = input.required<ApiName>();
  readonly resource = input.required<string>();
  /** The endings that are taken, as in ".png,.jpg"; all without one. */
  readonly accept = input('');
  readonly maxMegabytes = input(5);
  /** How many files the list holds at most. */
  readonly maxFiles = input(Infinity);
  /** A visitor's files go without a token. */
  readonly isAnonymous = input(false);
  /** Sends each file as soon as it is there; else the screen calls `send`. */
  readonly isAutomatic = input(true);
  readonly showsFiles = input(true);
  /** Finished and failed files leave the list after so many milliseconds; without it they stay. */
  readonly clearsAfter = input<number>();
  readonly disabled = input(false);

  readonly uploaded = output<StoredFile>();
  readonly files = signal<readonly ZoneFile[]>([]);
  readonly isUploading = computed(() => this.files().some(({ state }) => state === 'sending'));

  constructor() {
    inject(FileDropDirective).fileDrop.subscribe((files) => void this.add(files));
    inject(DestroyRef).onDestroy(() => this.files().forEach((each) => this.remove(each.file)));
  }

  /** Opens the file chooser; must be called by a click. */
  choose(): void {
    if (!this.disabled()) chooseFiles(this.accept(), this.maxFiles() > 1, (files) => void this.add(files));
  }
  /** Sends what waits, and what has failed once more. */
  async send(): Promise<void> {
    const open = this.files().filter(({ state }) => state === 'waiting' || state === 'failed');
    await Promise.all(open.map(({ file }) => this.sendFile(file)));
  }
  remove(file: File): void {
    const preview = this.files().find((each) => each.file === file)?.preview;
    if (preview) URL.revokeObjectURL(preview);
    this.files.update((files) => files.filter((each) => each.file !== file));
  }

  private async add(files: readonly File[]): Promise<void> {
    const taken: File[] = [];
    for (const file of files) {
      try {
        await this.uploader.check(file, this.target());
        await this.checkRoom();
      } catch (refusal) {
        this.notifications.toastrError(refusal);
        continue;
      }
      const preview = file.type.startsWith('image/') ? URL.createObjectURL(file) : undefined;
      this.files.update((list) => [...list, { file, preview, state: 'waiting', progress: 0 }]);
      taken.push(file);
    }
    if (this.isAutomatic()) await Promise.all(taken.map((file) => this.sendFile(file)));
  }
  private async checkRoom(): Promise<void> {
    if (this.files().length < this.maxFiles()) return;
    const text = 'upload-zone.component.ts.No more than {{maxFiles}} files can be uploaded at a time.';
    throw new Error(await this.translation.get(text, { maxFiles: this.maxFiles() }));
  }
  private async sendFile(file: File): Promise<void> {
    this.update(file, { state: 'sending', progress: 0 });
    try {
      const stored = await this.uploader.send(file, this.target(), (progress) => this.update(file, { progress }));
      if (!this.files().some((each) => each.file === file)) return; // taken off the list, or the screen has gone
      this.update(file, { state: 'done', progress: 1 });
      this.uploaded.emit(stored);
    } catch (failure) {
      this.update(file, { state: 'failed' });
      this.notifications.toastrError(failure);
    }
    const clearsAfter = this.clearsAfter();
    if (clearsAfter !== undefined) setTimeout(() => this.remove(file), clearsAfter);
  }
  private update(file: File, change: Partial<ZoneFile>): void {
    this.files.update((files) => files.map((each) => (each.file === file ? { ...each, ...change } : each)));
  }
  private target(): UploadTarget {
    return {
      api: this.api(),
      resource: this.resource(),
      accept: this.accept(),
      maxMegabytes: this.maxMegabytes(),
      isAnonymous: this.isAnonymous(),
    };
  }
}
