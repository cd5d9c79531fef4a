import { Component, inject, input } from '@angular/core';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { MenuLinkComponent } from './menu-link.component';
import type { MenuNode } from './menu-node';

/** One level of a built menu, and the open levels below it. */
@Component({
  selector: 'menu-items',
  imports: [MenuLinkComponent],
  templateUrl: './menu-items.component.html',
  styles: ':host { display: contents; }',
})
export class MenuItemsComponent {
  private readonly notifications = inject(NotificationService);

  readonly nodes = input.required<readonly MenuNode[]>();
  readonly viewMode = input.required<string>();
  readonly level = input(1);

  protected async onToggle(node: MenuNode): Promise<void> {
    // A bar's levels lie over the page, and over each other.
    if (this.viewMode() === 'ul-horizontal') {
      for (const other of this.nodes()) if (other !== node) other.isOpen.set(false);
    }
    await this.notifications.report(node.toggle());
  }
  protected glyph({ isLoading, isOpen }: MenuNode): string {
    if (isLoading()) return 'fa fa-circle-o-notch fa-spin';
    return isOpen() ? 'fa fa-angle-up' : 'fa fa-angle-down';
  }
}
