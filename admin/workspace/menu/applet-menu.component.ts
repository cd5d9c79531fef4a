import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { AddMenuItemComponent } from './add-menu-item.component';
import { MenuEditor } from './menu-editor';
import { MenuItemComponent } from './menu-item.component';
import { MenuLevelComponent } from './menu-level.component';

/** The applet's menu: its items as a tree, and beside it the form of the open one. */
@Component({
  selector: 'applet-menu',
  imports: [AddMenuItemComponent, LoadingStateComponent, MenuItemComponent, MenuLevelComponent, TranslatePipe],
  templateUrl: './applet-menu.component.html',
  styleUrl: './applet-menu.component.css',
  providers: [MenuEditor],
})
export class AppletMenuComponent {
  protected readonly editor = inject(MenuEditor);
  protected readonly area = inject(AppletArea);
}
