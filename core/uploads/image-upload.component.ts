import { Component, computed, DestroyRef, inject, input, linkedSignal, model } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { LabelledDirective } from '../forms/labelled.directive';
import type { ApiName } from '../api/api.service';
import { chooseFiles } from './choose-files';
import { FileDropDirective } from './file-drop.directive';
import { singleUpload } from './single-upload';
import type { StoredFile } from './uploader';

/**
 * A picture that a click or a dropped file changes. Its value is what the record keeps of the stored file:
 * `filePath`, or another field of the upload's answer named by `valueFrom`.
 */
@Component({
  selector: 'image-upload',
  imports: [FileDropDirective, LabelledDirective, TranslatePipe],
  templateUrl: './image-upload.component.html',
  styleUrl: './image-upload.component.css',
  host: { '[class.has-shape]': '!!prompt()' },
})
export class ImageUploadComponent implements FormValueControl<string | null> {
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
  /** What the button below it says, a translation key. */
  readonly uploadText = input('image-upload.component.html.Upload');
  /** For a picture whose shape is given (`--shape: 320/426`): what stands in the empty well, which then needs no button. */
  readonly prompt = input('');
  /** Makes a record of the file, where the value is the record's: the upload lasts until that is there. */
  readonly store = input<(file: StoredFile) => Promise<StoredFile>>();

  private readonly destroyRef = inject(DestroyRef);
  private readonly upload = singleUpload();
  readonly progress = this.upload.progress;
  /** What was changed here, until the record brings a picture of its own. */
  private readonly change = linkedSignal<unknown, { value: string | null; picture?: string } | undefined>({
    source: this.picture,
    computation: () => undefined,
  });
  protected readonly shown = computed(() => {
    const change = this.change();
    return change && change.value === this.value() ? change.picture : (this.picture() ?? this.value());
  });

  protected readonly film = computed(() => (this.value()?.toLowerCase().endsWith('.mp4') ? this.value() : null));

  protected onChoose(): void {
    chooseFiles(this.accept(), false, ([file]) => void this.send(file));
  }
  protected onClear(): void {
    this.upload.cancel();
    this.change.set({ value: null });
    this.value.set(null);
  }

  protected async send(file: File | undefined): Promise<void> {
    if (!file) return;
    const target = {
      api: this.api(),
      resource: this.resource(),
      accept: this.accept(),
      maxMegabytes: this.maxMegabytes(),
    };
    const stored = await this.upload.send(file, target, this.store());
    if (!stored) return;
    const value = stored[this.valueFrom()] ?? null;
    this.change.set({ value, picture: stored.thumbnailPath ?? stored.filePath ?? this.previewOf(file) });
    this.value.set(value);
  }

  /** Some services tell only the file's name: until the record is saved, the picture comes from here. */
  private previewOf(file: File): string {
    const preview = URL.createObjectURL(file);
    this.destroyRef.onDestroy(() => URL.revokeObjectURL(preview));
    return preview;
  }
}
