import { computed, signal } from '@angular/core';
import type { MenuEntry } from './menu-entries';

export type ReadNodes = () => Promise<readonly MenuNode[]>;

/** A place in a menu's tree. Its entries share the level below them, which is there once it has first been opened. */
export class MenuNode {
  readonly isOpen = signal(false);
  readonly isLoading = signal(false);
  readonly children = signal<readonly MenuNode[] | undefined>(undefined);
  readonly hasChildren = computed(() => (this.children() ? this.children()!.length > 0 : !!this.readChildren));

  constructor(
    readonly entries: readonly MenuEntry[],
    private readonly readChildren?: ReadNodes,
  ) {}

  /** Rejects, and stays closed, when the level can't be read: the next try reads it again. */
  async toggle(): Promise<void> {
    if (this.isLoading()) return;
    if (!this.children() && this.readChildren) {
      this.isLoading.set(true);
      try {
        this.children.set(await this.readChildren());
      } finally {
        this.isLoading.set(false);
      }
    }
    this.isOpen.update((isOpen) => !isOpen);
  }
}
