import { DatePipe } from '@angular/common';
import { Component, computed, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { inParts } from '@velko/core/lists/in-parts';
import { CopyButtonComponent } from '@velko/core/lists/copy-button.component';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { searchBy } from '@velko/core/pipes/filter.pipe';
import { sortBy } from '@velko/core/pipes/sort.pipe';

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
  readonly canDelete: boolean;
}
/** Translation keys, in the words of the screen itself. */
export interface PictureListTexts {
  readonly new: string;
  readonly fetching: string;
  readonly empty: string;
  readonly created: string;
  readonly open: string;
  readonly copy: string;
  readonly delete: string;
}

/** The list of applets and that of an applet's objects: sorted and searched by name, as cards or rows with pictures. */
@Component({
  selector: 'picture-list',
  imports: [CopyButtonComponent, DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './picture-list.component.html',
})
export class PictureListComponent {
  /** Names the stored choice of cards or rows: "AppletsList". */
  readonly list = input.required<string>();
  readonly texts = input.required<PictureListTexts>();
  readonly items = input.required<readonly PictureItem[]>();
  readonly isLoading = input.required<boolean>();
  readonly hasFailed = input(false);
  /** Copying makes a new item too. */
  readonly canCreate = input(true);
  /** Is given the item's guid, and lasts until the copy is there. */
  readonly copy = input.required<(guid: string) => Promise<unknown>>();
  /** Narrows the list further than the search does. */
  readonly isShown = input<(guid: string) => boolean>();

  readonly retry = output<void>();
  readonly create = output<void>();
  /** Gives the item's guid. */
  readonly deleteItem = output<string>();

  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  private readonly sorted = computed(() => sortBy(this.items(), 'name'));
  private readonly found = computed(() => {
    const found = searchBy(this.sorted(), 'name', this.search());
    const isShown = this.isShown();
    return isShown ? found.filter(({ guid }) => isShown(guid)) : found;
  });
  protected readonly shown = inParts(this.found, this.viewMode);
}
