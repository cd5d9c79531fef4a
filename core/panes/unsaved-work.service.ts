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
  private readonly isSaving = computed(() => this.works().some(({ isSaving }) => isSaving()));
  private question?: Promise<unknown>;

  constructor() {
    inject(Leaving).mayGoTo = (url) => this.mayGoTo(url);
    window.addEventListener('beforeunload', (event) => {
      if (this.isLostAt('')) event.preventDefault(); // the browser asks, in words of its own
    });
  }

  add(work: Work): void {
    this.works.update((works) => [...works, work]);
  }
  remove(work: Work): void {
    this.works.update((works) => works.filter((each) => each !== work));
  }

  /** What the work belongs to has been deleted: there is nothing left to keep. */
  discard(): void {
    this.works.set([]);
  }

  /** What is there now: whoever opens something inside the page tells by it what is lost on the way back. */
  begun(): readonly Work[] {
    return this.works();
  }
  isLostSince(begun: readonly Work[]): boolean {
    return this.isAny((work) => !begun.includes(work));
  }
  /** Whether the page may go to this address: nothing is lost by it, or the member says so. */
  mayGoTo(url: string): Promise<boolean> {
    return this.mayLose(() => this.isLostAt(url));
  }
  mayCloseSince(begun: readonly Work[]): Promise<boolean> {
    return this.mayLose(() => this.isLostSince(begun));
  }

  private async mayLose(isLost: () => boolean): Promise<boolean> {
    if (!isLost()) return true;
    await firstValueFrom(
      toObservable(this.isSaving, { injector: this.injector }).pipe(filter((isSaving) => !isSaving)),
    );
    if (!isLost()) return true;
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

  private isLostAt(url: string): boolean {
    const isKept = ({ keptBelow }: Work) => {
      const home = keptBelow?.();
      return !!home && `${url}/`.startsWith(`${home}/`);
    };
    return this.isAny((work) => !isKept(work));
  }
  private isAny(isConcerned: (work: Work) => boolean): boolean {
    return this.works().some((work) => work.hasChanges() && isConcerned(work));
  }
}
