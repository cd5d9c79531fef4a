import { computed, DestroyRef, inject, signal, type Signal } from '@angular/core';
import { NotificationService } from '../notifications/notification.service';
import { unsavedWork } from '../panes/unsaved-work.service';
import { OwnUploads } from './own-uploads';
import { type StoredFile, Uploader, type UploadTarget } from './uploader';

interface SingleUpload {
  /** The part that has been sent, from 0 to 1, while a file is on its way. */
  readonly progress: Signal<number | undefined>;
  /** The stored file. Undefined when it was refused, which a toast tells, or when its answer no longer counts. */
  send(
    file: File,
    target: UploadTarget,
    store?: (file: StoredFile) => Promise<StoredFile>,
  ): Promise<StoredFile | undefined>;
  cancel(): void;
}

/**
 * Sends one file at a time for a control: a newer one takes the place of one that is still on its way, and none arrives
 * once the control has gone.
 */
export function singleUpload(): SingleUpload {
  const uploader = inject(Uploader);
  const notifications = inject(NotificationService);
  const sending = signal<File | undefined>(undefined);
  const progress = signal<number | undefined>(undefined);
  const cancel = () => {
    sending.set(undefined);
    progress.set(undefined);
  };
  inject(DestroyRef).onDestroy(cancel);
  const isSending = computed(() => sending() !== undefined);
  unsavedWork({ hasChanges: isSending, isSaving: isSending, isUpload: true });
  inject(OwnUploads, { optional: true })?.add(isSending);
  return {
    progress: progress.asReadonly(),
    cancel,
    async send(file, target, store = async (sent) => sent) {
      notifications.closeFailed(isSending);
      try {
        await uploader.check(file, target);
        sending.set(file);
        progress.set(0);
        const sent = await uploader.send(file, target, (part) => sending() === file && progress.set(part));
        const stored = sending() === file ? await store(sent) : undefined;
        return sending() === file ? stored : undefined;
      } catch (failure) {
        notifications.toastrError(failure, undefined, isSending);
        return undefined;
      } finally {
        if (sending() === file) cancel();
      }
    },
  };
}
