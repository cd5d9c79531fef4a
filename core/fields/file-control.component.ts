import { Component, computed, DestroyRef, inject, input, model, signal } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { fileAddress, shownAs } from '@velko/records/file-address';
import { LabelledDirective } from '../forms/labelled.directive';
import { chooseFiles } from '../uploads/choose-files';
import { FileDropDirective } from '../uploads/file-drop.directive';
import { singleUpload } from '../uploads/single-upload';
import type { UploadTarget } from '../uploads/uploader';

/** One file of any kind. The value is its stored name, or a whole address. */
@Component({
  selector: 'file-control',
  imports: [FileDropDirective, LabelledDirective, TranslatePipe],
  templateUrl: './file-control.component.html',
  styleUrl: './file-control.component.css',
})
export class FileControlComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>(null);
  readonly disabled = input(false);
  readonly target = input.required<UploadTarget>();
  /** Where the record's stored files lie. A new record has no such place yet. */
  readonly filesBaseUrl = input<string | null>();

  private readonly upload = singleUpload();
  protected readonly progress = this.upload.progress;
  /** The file that was sent from here: shown from this device until its record has a place for it. */
  private readonly sent = signal<{ name: string; address: string } | undefined>(undefined);
  protected readonly address = computed(() => {
    const value = this.value();
    const sent = this.sent();
    return fileAddress(value, this.filesBaseUrl()) || (sent && sent.name === value ? sent.address : '');
  });
  protected readonly shownAs = computed(() => shownAs(this.value() ?? ''));

  constructor() {
    inject(DestroyRef).onDestroy(() => this.forget());
  }

  protected onChoose(): void {
    chooseFiles('', false, ([file]) => void this.send(file));
  }
  protected onClear(): void {
    this.forget();
    this.value.set('');
  }

  protected async send(file: File | undefined): Promise<void> {
    const stored = file && (await this.upload.send(file, this.target()));
    const name = stored?.filename ?? stored?.fileName;
    if (!name) return;
    this.forget();
    this.sent.set({ name, address: URL.createObjectURL(file!) });
    this.value.set(name);
  }
  private forget(): void {
    URL.revokeObjectURL(this.sent()?.address ?? '');
    this.sent.set(undefined);
  }
}
