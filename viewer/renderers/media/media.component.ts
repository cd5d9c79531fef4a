import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address, query } from '@velko/core/api/address';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { MediaViewComponent } from '@velko/core/media/media-view.component';
import { shownFiles } from '@velko/core/media/shown-files';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { Applet } from '@velko/records/applet';
import { OBJECT_ICON } from '@velko/records/applet-file';
import type { AppletObject } from '@velko/records/applet-object';
import { VIEWER_PROGRAM } from '../../program/viewer-program';
import { MediaArchiveComponent } from './media-archive.component';

/** Shows files of the applet's media library. */
@Component({
  selector: 'media',
  imports: [LoaderComponent, MediaArchiveComponent, MediaViewComponent, SafePipe, TranslatePipe],
  templateUrl: './media.component.html',
  styleUrl: './media.component.css',
})
export class MediaComponent {
  private readonly program = inject(VIEWER_PROGRAM);

  readonly applet = input<Applet>();
  readonly object = input<AppletObject>();
  readonly viewMode = input<string>();
  readonly fileName = input<string | null>();
  readonly iconName = input<string | null>(OBJECT_ICON);
  readonly selectedTags = input<readonly string[] | string | null>();
  readonly layout = input('fit');
  readonly autoplay = input(false);
  /** A length with its unit. */
  readonly collapsedHeight = input<string | null>();
  readonly style = input<string | null>();
  readonly loaderType = input('circles');
  readonly loadingText = input('media.component.ts.Loading media');

  protected readonly tags = computed(() => [this.selectedTags() || []].flat());
  protected readonly shown = shownFiles({
    object: this.object,
    viewMode: this.viewMode,
    fileName: this.fileName,
    iconName: this.iconName,
    tags: this.tags,
    path: () => {
      const appletGuid = this.object() && this.applet()?.appletGuid;
      const values = { fileName: this.fileName() ?? '', tags: this.tags().join() };
      return appletGuid && address`api/appletfiles/${appletGuid}` + query(values);
    },
    get: (path) => this.program.get(path),
  });

  protected readonly isCollapsed = linkedSignal(() => !!this.collapsedHeight());
  protected readonly blockStyle = computed(() => {
    const collapse = this.isCollapsed() && `height: ${this.collapsedHeight()};overflow: hidden;`;
    return [this.style(), collapse].filter(Boolean).join(';');
  });
}
