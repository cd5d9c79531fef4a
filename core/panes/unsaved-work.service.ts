import { computed, DestroyRef, inject, Injectable, Injector, type Signal, signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { filter, firstValueFrom } from 'rxjs';
import { DialogService } from '../dialogs/dialog.service';
import { Leaving } from '../routing/leaving';

export interface Work {
  /** Something is typed, or on its way, that is stored nowhere. */
  readonly hasChanges: Signal<boolean>;
  /** It is being stored: whoever leaves in the meantime learns first how that ends. */
  readonly isSaving: Signal<boolean>;
  /** The address of a screen whose tabs share the work: below it nothing is lost. */
  readonly keptBelow?: () => string | undefined;
  /** It is a file on its way into a form, which isn't saved before it is there. */
  readonly isUpload?: boolean;
}

/**
 * Has the member asked before the work of a screen is lost, whichever way they leave. Called while the screen is made.
 * `savedForm` and `savedRows` call it themselves.
 */
export function unsavedWork(work: Work): void {
  const service = inject(UnsavedWorkService);
  service.add(work);
  inject(DestroyRef).onDestroy(() => service.remove(work));
}

/** What the open screens hold that is not stored yet. */
@Injectable({ providedIn: 'root' })
export class UnsavedWorkService {
  private readonly dialogs = inject(DialogService);
  private readonly injector = inject(Injector);
  private readonly works = signal<readonly Work[]>([]);
  readonly isUploading = computed(() => this.works().some(({ isUpload, isSaving }) => isUpload && isSaving()));
  private question?: Promise<unknown>;

  constructor() {
    const leaving = inject(Leaving);
    leaving.mayGoTo = (url) => this.mayGoTo(url);
    // Nobody would hear how a save ends: an order whose page was loaded again still lay in the cart, and came twice.
    const isSaving = () => this.works().some((work) => work.isSaving());
    leaving.losesWork = () => isSaving() || this.changed().length > 0;
    window.addEventListener('beforeunload', (event) => {
      if (isSaving() || this.lostAt('').length) event.preventDefault(); // the browser asks, in words of its own
    });
  }

  add(work: Work): void {
    this.dialogs.prepare();
    this.works.update((works) => [...works, work]);
  }
  remove(work: Work): void {
    this.works.update((works) => works.filter((each) => each !== work));
  }

  /** What the work belongs to has been deleted: there is nothing left to keep, but what was `begun` before it. */
  discard(begun: readonly Work[] = []): void {
    this.works.update((works) => works.filter((work) => begun.includes(work)));
  }

  /** What is there now: whoever opens something inside the page tells by it what is lost on the way back. */
  begun(): readonly Work[] {
    return this.works();
  }
  isLostSince(begun: readonly Work[]): boolean {
    return this.lostSince(begun).length > 0;
  }
  /** Waits for the files that are on their way: what takes them is about to close. */
  async uploaded(): Promise<void> {
    await this.endOf(this.isUploading);
  }
  /** Whether the page may go to this address: nothing is lost by it, or the member says so. */
  mayGoTo(url: string): Promise<boolean> {
    return this.mayLose(() => this.lostAt(url));
  }
  mayCloseSince(begun: readonly Work[]): Promise<boolean> {
    return this.mayLose(() => this.lostSince(begun));
  }

  /** For what one part of a screen holds, whose other parts stay. */
  mayDrop(dropped: Work): Promise<boolean> {
    return this.mayLose(() => this.changed().filter((work) => work === dropped));
  }

  private async mayLose(lost: () => readonly Work[]): Promise<boolean> {
    if (!lost().length) return true;
    // Not for what stays: a save may itself be waiting to go on at the new record's address.
    await this.endOf(computed(() => lost().some((work) => work.isSaving())));
    if (!lost().length) return true;
    return this.mayGiveUp();
  }
  /** Asks whether what was typed may be lost. */
  async mayGiveUp(): Promise<boolean> {
    // An impatient second press waits for the same answer.
    this.question ??= this.dialogs.confirm({
      title: 'unsaved-work.service.ts.Do you want to proceed and lose unsaved changes?',
      text: 'unsaved-work.service.ts.You have unsaved changes which will be lost if you do not save before proceeding.',
      confirmText: 'unsaved-work.service.ts.Continue',
      isDestructive: true,
    });
    const answer = await this.question;
    this.question = undefined;
    return !!answer;
  }

  private async endOf(isRunning: Signal<boolean>): Promise<void> {
    await firstValueFrom(toObservable(isRunning, { injector: this.injector }).pipe(filter((isStill) => !isStill)));
  }
  private lostAt(url: string): readonly Work[] {
    const isKept = ({ keptBelow }: Work) => {
      const home = keptBelow?.();
      return !!home && `${url}/`.startsWith(`${home}/`);
    };
    return this.changed().filter((work) => !isKept(work));
  }
  private lostSince(begun: readonly Work[]): readonly Work[] {
    return this.changed().filter((work) => !begun.includes(work));
  }
  private changed(): readonly Work[] {
    return this.works().filter(({ hasChanges }) => hasChanges());
  }
}
