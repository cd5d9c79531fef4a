import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AddMenuItemComponent } from './add-menu-item.component';
import { MenuEditor } from './menu-editor';
import { pictureOf } from './menu-kinds';
import type { MenuNode } from './menu-node';

/** One level of the menu's tree, and the open levels below it. */
@Component({
  selector: 'menu-level',
  imports: [AddMenuItemComponent, TranslatePipe],
  templateUrl: './menu-level.component.html',
  styleUrl: './menu-level.component.css',
})
export class MenuLevelComponent {
  protected readonly editor = inject(MenuEditor);
  protected readonly area = inject(AppletArea);
  readonly nodes = input.required<readonly MenuNode[]>();

  protected readonly pictureOf = pictureOf;
  protected isOpened({ item }: MenuNode): boolean {
    return !!item && this.editor.opened()?.item?.appletMenuItemId === item.appletMenuItemId;
  }
}
