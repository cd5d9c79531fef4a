import { DatePipe } from '@angular/common';
import { Component, computed, input, linkedSignal, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { TagFilterComponent } from '@velko/core/lists/tag-filter.component';
import { fileGlyph } from '@velko/core/media/file-label.component';
import type { BarColors } from '@velko/core/phone/outside-link.directive';
import { searchBy } from '@velko/core/pipes/filter.pipe';
import { type AppletFile, kilobytes } from '@velko/records/applet-file';
import { getObjectTags, withTags } from '@velko/records/tags';

/** All files of an archive, as visitors look through them. */
@Component({
  selector: 'files-archive',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TagFilterComponent, TranslatePipe],
  template: `
    <list-frame
      list="FilesWidgetList"
      fetchingText="files-widget.component.ts.Loading files"
      emptyText="files-widget.component.html.No files found"
      [isEmpty]="!files().length"
      [hasNoHit]="!!files().length && !found().length"
      [hasSearch]="allowSearch()"
      [(search)]="search"
      [(viewMode)]="viewMode"
    >
      @if (allowSearch()) {
        <tag-filter listTools [tags]="tags()" [(ticked)]="ticked" />
      }
      @for (file of shown(); track $index) {
        <list-item
          [name]="file.fileName"
          [outsideLink]="file.filePath"
          [colorsOf]="colorsOf()"
          [picture]="file.thumbnailPath || null"
          [icon]="glyphOf(file)"
        >
          @if (viewMode() === 'rows') {
            <span class="facts">
              <span class="fact">
                {{ 'files-widget.component.html.Created' | translate }}:
                <b>{{ file.createdDate | date: 'shortDate' }}</b>
              </span>
              <span class="fact">
                {{ 'files-widget.component.html.File size' | translate }}: <b>{{ kilobytes(file) }} KB</b>
              </span>
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class FilesArchiveComponent {
  readonly files = input.required<readonly AppletFile[]>();
  /** Ticked from the start. */
  readonly selectedTags = input.required<readonly string[]>();
  readonly allowSearch = input(false);
  readonly colorsOf = input<BarColors>();

  protected readonly tags = computed(() => getObjectTags(this.files()));
  /** The visitor's own: the widget keeps what it was set to. */
  protected readonly ticked = linkedSignal(() => this.selectedTags());
  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  protected readonly found = computed(() => withTags(searchBy(this.files(), 'fileName', this.search()), this.ticked()));
  protected readonly shown = inParts(this.found, this.viewMode);

  protected readonly kilobytes = kilobytes;
  protected readonly glyphOf = fileGlyph;
}
