import { Component, computed, DestroyRef, inject, input, linkedSignal, model, output, signal } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LabelledDirective } from '../forms/labelled.directive';
import type { ApiName } from '../api/api.service';
import { NotificationService } from '../notifications/notification.service';
import { chooseFiles } from './choose-files';
import { type StoredFile, Uploader } from './uploader';

/**
 * A picture that a click or a dropped file changes. Its value is what the record keeps of the stored file:
 * `filePath`, or another field of the upload's answer named by `valueFrom`.
 */
@Component({
  selector: 'image-upload',
  imports: [LabelledDirective, TranslatePipe],
  templateUrl: './image-upload.component.html',
  styleUrl: './image-upload.component.css',
})
export class ImageUploadComponent implements FormValueControl<string | null> {
  private readonly uploader = inject(Uploader);
  private readonly notifications = inject(NotificationService);

  readonly value = model<string | null>(null);
  readonly disabled = input(false);
  /** Whose files they are. */
  readonly api = input.required<ApiName>();
  readonly resource = input.required<string>();
  readonly valueFrom = input<keyof StoredFile>('filePath');
  /** The stored picture's address, where the value itself is none or a smaller picture will do. */
  readonly picture = input<string | null>();
  readonly accept = input('.png,.jpg,.jpeg');
  readonly maxMegabytes = input(5);
  readonly canClear = input(false);
  /** The picture's tooltip, a translation key. */
  readonly changeText = input('image-upload.component.html.Click to change the picture');
  readonly uploaded = output<StoredFile>();

  /** The part that has been sent, from 0 to 1, while a file is on its way. */
  readonly progress = signal<number | undefined>(undefined);
  protected readonly isOver = signal(false);
  /** What was changed here, until the record brings a picture of its own. */
  private readonly change = linkedSignal<unknown, { value: string | null; picture?: string } | undefined>({
    source: this.picture,
    computation: () => undefined,
  });
  protected readonly shown = computed(() => {
    const change = this.change();
    return change && change.value === this.value() ? change.picture : (this.picture() ?? this.value());
  });

  /** The last file that was chosen: the answer to an earlier one no longer counts, nor any when the screen has gone. */
  private readonly sending = signal<File | undefined>(undefined);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.sending.set(undefined));
  }

  protected onChoose(): void {
    chooseFiles(this.accept(), false, ([file]) => void this.send(file));
  }
  protected onDrop(event: DragEvent): void {
    event.preventDefault();
    this.isOver.set(false);
    if (!this.disabled()) void this.send(event.dataTransfer?.files[0]);
  }
  protected onClear(): void {
    this.sending.set(undefined);
    this.progress.set(undefined);
    this.change.set({ value: null });
    this.value.set(null);
  }

  private async send(file: File | undefined): Promise<void> {
    if (!file) return;
    const target = {
      api: this.api(),
      resource: this.resource(),
      accept: this.accept(),
      maxMegabytes: this.maxMegabytes(),
    };
    try {
      await this.uploader.check(file, target);
      this.sending.set(file);
      this.progress.set(0);
      const stored = await this.uploader.send(
        file,
        target,
        (sent) => this.sending() === file && this.progress.set(sent),
      );
      if (this.sending() !== file) return;
      const value = stored[this.valueFrom()] ?? null;
      this.change.set({ value, picture: stored.thumbnailPath ?? stored.filePath });
      this.value.set(value);
      this.uploaded.emit(stored);
    } catch (failure) {
      this.notifications.toastrError(failure);
    } finally {
      if (this.sending() === file) this.progress.set(undefined);
    }
  }
}
