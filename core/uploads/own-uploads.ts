import { computed, Injectable, type Signal, signal } from '@angular/core';

/** Provided by a form that shares its page with others: it waits for its own files only. */
@Injectable()
export class OwnUploads {
  private readonly controls = signal<readonly Signal<boolean>[]>([]);
  readonly isUploading = computed(() => this.controls().some((isSending) => isSending()));

  add(isSending: Signal<boolean>): void {
    this.controls.update((controls) => [...controls, isSending]);
  }
}
