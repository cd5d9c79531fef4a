import { inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { ApiFailure } from '@velko/core/api/api-failure';
import type { Protocol } from '@velko/core/forms/external-address';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { loaded } from '@velko/core/lists/loaded';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { changesOf } from '@velko/core/panes/changes';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { AppletActions } from '../applet-actions';
import { AppletWorkspace } from '../applet-workspace';
import { AppletMenuService } from './applet-menu.service';
import { type MenuItemValues, type OpenedItem, toMenuItemBody, toMenuItemValues } from './menu-item-values';
import { MenuNode } from './menu-node';

const openedItem = ({ item, parent }: MenuNode): OpenedItem | undefined =>
  item && parent && { menuItemType: item.menuItemType, parent, item };

/** The menu that the member works on, and the item that stands in the form. */
@Injectable()
export class MenuEditor {
  private readonly actions = inject(AppletActions);
  private readonly menuService = inject(AppletMenuService);
  private readonly deletion = inject(DeletionService);
  private readonly notifications = inject(NotificationService);
  private readonly unsavedWork = inject(UnsavedWorkService);
  private readonly applet = inject(AppletWorkspace).applet;
  private readonly appletGuid = () => this.applet().appletGuid;

  /** The root of the tree; null while the applet has no menu. */
  readonly root = loaded(this.appletGuid, (guid) => this.readMenu(guid));
  /** What items can lead to. */
  readonly applets = loaded(this.appletGuid, () => this.actions.getApplets(), []);
  /** On a desk, where its form stands beside the tree, the first item lies open from the start. */
  readonly opened = linkedSignal<MenuNode | null | undefined, OpenedItem | undefined>({
    source: this.root.value,
    computation: (root) => {
      const first = matchMedia('(min-width: 769px)').matches && untracked(() => root?.children()?.[0]);
      return first ? openedItem(first) : undefined;
    },
  });
  /** The last choice for an outside address is offered for the next one. */
  readonly linkProtocol = signal<Protocol>('https://');
  readonly isSaving = signal(false);

  async createMenu(): Promise<void> {
    this.isSaving.set(true);
    const created = this.menuService.postMenu(this.applet());
    if (await this.notifications.report(created, 'applet-menu.component.ts.The menu has been created')) {
      this.root.reload();
    }
    this.isSaving.set(false);
  }

  add(menuItemType: number, parent: MenuNode): Promise<void> {
    return this.take({ menuItemType, parent });
  }
  open(node: MenuNode): Promise<void> {
    return this.take(openedItem(node));
  }
  async toggle(node: MenuNode): Promise<void> {
    await this.notifications.report(node.toggle());
  }

  /** Stores the item. A new one stays open, to be worked on; a stored one is done with. */
  async save(opened: OpenedItem, values: MenuItemValues): Promise<void> {
    const body = toMenuItemBody(opened, values);
    const stored = toMenuItemBody(opened, toMenuItemValues(opened, this.applet().appletId));
    const isNew = !opened.item;
    const saving = this.menuService.save(body, changesOf(body, stored));
    const { appletMenuItemGuid } = await saving.catch((failure: unknown) => this.onRefused(opened, failure));
    const parent = this.current(opened.parent);
    await this.read(parent);
    if (isNew) parent.isExpanded.set(true);
    if (this.opened() !== opened) return; // the member has gone on to another item
    const node = isNew && parent.children()?.find(({ item }) => item?.appletMenuItemGuid === appletMenuItemGuid);
    this.opened.set(node ? openedItem(node) : undefined);
  }

  async delete({ item, parent, hasChildren }: MenuNode): Promise<void> {
    const question = hasChildren()
      ? 'applet-menu.component.html.Do you want to delete this menu item and all below it?'
      : 'applet-menu.component.html.Do you want to delete this menu item?';
    if (!item || !parent) return;
    // The form closes with it, whichever item that holds.
    const isOpened = this.opened()?.item?.appletMenuItemGuid === item.appletMenuItemGuid;
    if (!isOpened && !(await this.unsavedWork.mayCloseSince([]))) return;
    const success = 'applet-menu.component.ts.The menu item has been deleted';
    const request = () => this.menuService.delete(item);
    if (!(await this.deletion.delete({ question, success, request }))) return;
    this.opened.set(undefined);
    await this.read(parent);
  }

  /** What a new item was to stand below may be gone: then it leaves the tree. */
  private async onRefused({ item, parent }: OpenedItem, failure: unknown): Promise<never> {
    const isGone = !item && failure instanceof ApiFailure && failure.status === 404;
    if (!isGone || !parent.parent) throw failure;
    await this.read(this.current(parent.parent));
    throw new Error('applet-menu.component.ts.The menu item above it has been deleted meanwhile');
  }
  /** Gives the form to another item, unless the member keeps what is typed for the one before. */
  private async take(opened: OpenedItem | undefined): Promise<void> {
    if (await this.unsavedWork.mayCloseSince([])) this.opened.set(opened);
  }
  private async readMenu(appletGuid: string): Promise<MenuNode | null> {
    const menu = await this.menuService.getMenu(appletGuid);
    if (!menu) return null;
    const root = new MenuNode(menu, ({ item }) => this.menuService.getMenuItems(menu, item));
    await root.read();
    return root;
  }
  /** The node that stands for the same item by now: each reading makes new ones. */
  private current(node: MenuNode): MenuNode {
    const level = node.parent && this.current(node.parent).children();
    return level?.find(({ item }) => item?.appletMenuItemId === node.item?.appletMenuItemId) ?? node;
  }
  /** What was changed is stored by now: a failure to read it is told apart from that. */
  private async read(node: MenuNode): Promise<void> {
    await node.read().catch((failure: unknown) => this.notifications.toastrError(failure));
  }
}
