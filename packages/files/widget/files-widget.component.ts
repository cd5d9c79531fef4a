import { NgComponentOutlet } from '@angular/common';
import { Component, computed, inject, input, resource, ViewEncapsulation } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { MediaViewComponent } from '@velko/core/media/media-view.component';
import { shownFiles } from '@velko/core/media/shown-files';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { WidgetReads } from '@velko/core/widgets/widget-reads';
import type { Applet } from '@velko/records/applet';
import { type AppletFile, OBJECT_ICON } from '@velko/records/applet-file';
import type { AppletObject } from '@velko/records/applet-object';

/** On a phone files open in the app, under a bar in these colours. */
const BAR = { secondaryColor: '#FF0000', secondaryTextColor: '#000000' };

/** Shows files of an applet's archive: one of them, those of a kind, or all to choose from. */
@Component({
  selector: 'files-widget',
  imports: [LoaderComponent, LoadingStateComponent, MediaViewComponent, NgComponentOutlet, SafePipe],
  templateUrl: './files-widget.component.html',
  styleUrl: './files-widget.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class FilesWidgetComponent {
  private readonly reads = inject(WidgetReads);

  readonly applet = input<Applet>();
  readonly object = input<AppletObject>();
  readonly viewMode = input<string>();
  readonly fileName = input<string | null>();
  readonly iconName = input<string | null>(OBJECT_ICON);
  readonly selectedTags = input<readonly string[] | string | null>();
  /** Only the files of one project. */
  readonly systemTags = input<string | null>();
  readonly layout = input('fit');
  readonly autoplay = input(false);
  /** Visitors may search the archive, and narrow it by tags. */
  readonly allowSearch = input(false);
  readonly style = input<string | null>();
  readonly loaderType = input('circles');
  readonly loadingText = input('files-widget.component.ts.Loading files');

  protected readonly bar = BAR;
  /** No `@defer`: a single one brings what it needs into the app's first download. */
  protected readonly archive = resource({
    params: () => this.viewMode() === 'archive' || undefined,
    loader: () => import('./files-archive.component').then((m) => m.FilesArchiveComponent),
  });
  protected readonly tags = computed(() => [this.selectedTags() || []].flat());
  protected readonly shown = shownFiles({
    object: this.object,
    viewMode: this.viewMode,
    fileName: this.fileName,
    iconName: this.iconName,
    tags: this.tags,
    path: () => {
      const appletGuid = this.object() && this.applet()?.appletGuid;
      const values = { fileName: this.fileName(), tags: this.tags().join(), systemTags: this.systemTags() };
      const given = Object.entries(values).map(([name, value]) => [name, value || undefined] as const);
      return appletGuid && address`api/appletfiles/${appletGuid}` + query(Object.fromEntries(given));
    },
    // Visitors are not told of files that can't be read: the page is whole without them. A project's archive is what they opened.
    get: (path) => {
      const files = this.reads.get<AppletFile[]>(path);
      return this.systemTags() ? files : files.catch(() => undefined);
    },
  });
}
