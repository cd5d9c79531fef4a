import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CopyButtonComponent } from '@velko/core/lists/copy-button.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { ShownList } from '@velko/core/lists/whole-list';

/** An applet or an object, as its list shows it. */
export interface PictureItem {
  readonly guid: string;
  readonly name: string;
  readonly createdDate?: string;
  /** Where the item opens in the admin, and where visitors see it. */
  readonly link: string;
  readonly publishedAddress: string;
  readonly picture?: string | null;
  readonly logo?: string | null;
  readonly icon?: string | null;
  readonly color?: string | null;
  readonly textColor?: string | null;
  /** Where the right differs from one to the other. */
  readonly canDelete?: boolean;
  readonly tags?: string | null;
}
/** Translation keys, in the words of the screen itself. */
interface PictureListTexts {
  readonly new: string;
  readonly fetching: string;
  readonly empty: string;
  readonly created: string;
  readonly open: string;
  readonly copy: string;
  readonly delete: string;
}

/** The list of applets and that of an applet's objects, as cards or rows with pictures. */
@Component({
  selector: 'picture-list',
  imports: [CopyButtonComponent, DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './picture-list.component.html',
})
export class PictureListComponent {
  /** Names the stored choice of cards or rows: "AppletsList". */
  readonly list = input.required<string>();
  readonly texts = input.required<PictureListTexts>();
  readonly of = input.required<ShownList<PictureItem>>();
  /** Lasts until the copy is there. */
  readonly copy = input.required<(item: PictureItem) => Promise<unknown>>();
}
