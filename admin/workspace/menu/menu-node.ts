import { computed, signal } from '@angular/core';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { AppletMenu, AppletMenuItem } from '@velko/records/applet-menu';

type ReadLevel = (node: MenuNode) => Promise<readonly AppletMenuItem[]>;

/** A place in the menu's tree: an item, or at the root the menu itself. */
export class MenuNode {
  readonly isExpanded = signal(false);
  readonly isLoading = signal(false);
  /** The items below it, once they have been read. */
  readonly children = signal<readonly MenuNode[] | undefined>(undefined);
  readonly hasChildren = computed(() => !!(this.children()?.length ?? this.item?.hasChildrenMenuItems));
  private lastReading?: ReturnType<ReadLevel>;

  constructor(
    readonly menu: AppletMenu,
    private readonly readLevel: ReadLevel,
    readonly item?: AppletMenuItem,
    readonly parent?: MenuNode,
  ) {}

  /** Reads the items below it, which are closed afterwards. An answer that a later reading has overtaken is dropped. */
  async read(): Promise<void> {
    const reading = (this.lastReading = this.readLevel(this));
    this.isLoading.set(true);
    try {
      const items = sortBy(await reading, 'sortOrder');
      if (reading !== this.lastReading) return;
      this.children.set(items.map((item) => new MenuNode(this.menu, this.readLevel, item, this)));
    } finally {
      if (reading === this.lastReading) this.isLoading.set(false);
    }
  }
  async toggle(): Promise<void> {
    if (!this.children()) await this.read();
    this.isExpanded.update((isExpanded) => !isExpanded);
  }
}
