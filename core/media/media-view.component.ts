import { Component, computed, input } from '@angular/core';
import { type AppletFile, fileKind, type FileKind } from '@velko/records/applet-file';
import { type BarColors, OutsideLinkDirective } from '../phone/outside-link.directive';
import { FileLabelComponent } from './file-label.component';
import { ImageGalleryComponent } from './image-gallery.component';
import { ImageSlidesComponent } from './image-slides.component';

interface Mode {
  readonly kind: FileKind;
  /** Only the chosen file. */
  readonly isSingle?: boolean;
  /** The block's class; object templates style them. */
  readonly block: string;
}
const MODES: Record<string, Mode> = {
  image: { kind: 'image', isSingle: true, block: 'image' },
  video: { kind: 'video', isSingle: true, block: 'video' },
  sound: { kind: 'sound', isSingle: true, block: 'sound' },
  document: { kind: 'document', isSingle: true, block: 'document' },
  'sounds-text': { kind: 'sound', block: 'sounds-list' },
  'sounds-text-image': { kind: 'sound', block: 'sounds-list' },
  'documents-text': { kind: 'document', block: 'documents-list' },
  'documents-text-image': { kind: 'document', block: 'documents-list' },
  'videos-text': { kind: 'video', block: 'videos-list' },
  'videos-text-image': { kind: 'video', block: 'videos-list' },
  'images-gallery': { kind: 'image', block: 'images-gallery' },
  'images-swiper': { kind: 'image', block: 'images-swiper' },
};

/** Files of an applet, in one of the ways that its widgets offer. */
@Component({
  selector: 'media-view',
  imports: [FileLabelComponent, ImageGalleryComponent, ImageSlidesComponent, OutsideLinkDirective],
  templateUrl: './media-view.component.html',
  styleUrl: './media-view.component.css',
})
export class MediaViewComponent {
  readonly applet = input<BarColors>();
  readonly viewMode = input<string>();
  readonly layout = input('fit');
  /** What the lists choose from. */
  readonly files = input<readonly AppletFile[]>([]);
  /** What the modes of a single file show. */
  readonly file = input<AppletFile>();
  readonly autoplay = input(false);

  protected readonly mode = computed(() => {
    const mode = this.viewMode() ?? '';
    return Object.hasOwn(MODES, mode) ? MODES[mode] : undefined;
  });
  protected readonly shown = computed(() => {
    const mode = this.mode();
    const file = this.file();
    if (mode?.isSingle) return file ? [file] : [];
    return this.files().filter((each) => fileKind(each) === mode?.kind);
  });
  protected readonly hasPictures = computed(() => this.mode()?.isSingle || /-image$/.test(this.viewMode() ?? ''));
}
