import { Component, computed, DestroyRef, inject, input, model, signal } from '@angular/core';
import { type FormValueControl, type ParseResult, transformedValue } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { fileAddress, shownAs } from '@velko/records/file-address';
import { LabelledDirective } from '../forms/labelled.directive';
import { chooseFiles } from '../uploads/choose-files';
import { FileDropDirective } from '../uploads/file-drop.directive';
import { singleUpload } from '../uploads/single-upload';
import type { UploadTarget } from '../uploads/uploader';

const NOT_SENT = {
  kind: 'notSent',
  message: 'file-control.component.html.This file did not arrive. Choose it again, or go on without it.',
};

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

  /** Undefined for a file that did not arrive: nobody sends the form without it, unless they take it away. */
  protected readonly file = transformedValue<string | null, string | null | undefined>(this.value, {
    format: (value) => value,
    parse: (name): ParseResult<string | null> => (name === undefined ? { error: NOT_SENT } : { value: name }),
  });
  /** The one that was chosen last: how others end no longer matters. */
  private readonly newest = signal<File | undefined>(undefined);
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
    this.newest.set(undefined);
    this.upload.cancel(); // a second try may still be on its way
    this.forget();
    this.file.set('');
  }

  protected async send(file: File | undefined): Promise<void> {
    if (!file) return;
    this.newest.set(file);
    const stored = await this.upload.send(file, this.target());
    if (this.newest() !== file) return;
    const name = stored?.filename ?? stored?.fileName;
    if (name) {
      this.forget();
      this.sent.set({ name, address: URL.createObjectURL(file) });
    }
    this.file.set(name);
  }
  private forget(): void {
    URL.revokeObjectURL(this.sent()?.address ?? '');
    this.sent.set(undefined);
  }
}
