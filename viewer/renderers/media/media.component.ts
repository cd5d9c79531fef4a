import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address, query } from '@velko/core/api/address';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { MediaViewComponent } from '@velko/core/media/media-view.component';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { Applet } from '@velko/records/applet';
import { type AppletFile, COVER_IMAGE, fileKind, filesWithTags, OBJECT_ICON } from '@velko/records/applet-file';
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
  private readonly isCover = computed(() => this.viewMode() === 'image' && this.fileName() === COVER_IMAGE);
  private readonly path = computed(() => {
    const appletGuid = this.object() && this.applet()?.appletGuid;
    if (!appletGuid || this.isCover() || this.viewMode() === 'icon') return undefined;
    const values = { fileName: this.fileName() ?? '', tags: this.tags().join() };
    return address`api/appletfiles/${appletGuid}` + query(values);
  });
  protected readonly answer = loaded(this.path, (path) => this.program.get<AppletFile[]>(path));
  /** The last files stay until others are there. */
  protected readonly files = linkedSignal<AppletFile[] | undefined, readonly AppletFile[]>({
    source: this.answer.value,
    computation: (now, before) => now ?? before?.value ?? [],
  });
  protected readonly chosenFiles = computed(() => filesWithTags(this.files(), this.tags()));
  protected readonly file = computed((): AppletFile | undefined => {
    const [kind, name, filePath] = [this.viewMode(), this.fileName(), this.object()?.coverImage];
    if (this.isCover()) return filePath ? { fileName: COVER_IMAGE, filePath, fileType: 1 } : undefined;
    return this.chosenFiles().find((file) => fileKind(file) === kind && (!name || file.fileName === name));
  });
  protected readonly icon = computed(() => (this.iconName() === OBJECT_ICON ? this.object()?.icon : this.iconName()));

  protected readonly isCollapsed = linkedSignal(() => !!this.collapsedHeight());
  protected readonly blockStyle = computed(() => {
    const collapse = this.isCollapsed() && `height: ${this.collapsedHeight()};overflow: hidden;`;
    return [this.style(), collapse].filter(Boolean).join(';');
  });
}
