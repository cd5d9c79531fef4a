import { Component, computed, input } from '@angular/core';
import { type AppletFile, fileKind, type FileKind } from '@velko/records/applet-file';

const GLYPHS: Record<FileKind, string> = {
  image: 'fa-file-image-o',
  video: 'fa-file-video-o',
  sound: 'fa-file-audio-o',
  document: 'fa-file-text-o',
};

export const fileGlyph = (file: AppletFile): string => GLYPHS[fileKind(file) ?? 'document'];

/** A file's name, with its small picture or else the glyph of its kind. Stands inside the link to the file. */
@Component({
  selector: 'file-label',
  template: `
    @if (hasPicture()) {
      @if (file().thumbnailPath; as picture) {
        <img [src]="picture" alt="" loading="lazy" />
      } @else {
        <i [class]="'fa ' + glyph()"></i>
      }
    }
    <span>{{ file().fileName }}</span>
  `,
  styles: `
    :host {
      display: flex;
      min-width: 0;
      align-items: center;
      gap: 1rem;
    }
    img,
    .fa {
      width: 50px;
      flex: none;
    }
    img {
      max-height: 50px;
      border-radius: 0.375rem;
    }
    .fa {
      font-size: 1.75rem;
      text-align: center;
    }
    span {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 3;
      overflow-wrap: anywhere;
    }
  `,
})
export class FileLabelComponent {
  readonly file = input.required<AppletFile>();
  readonly hasPicture = input(false);
  protected readonly glyph = computed(() => fileGlyph(this.file()));
}
