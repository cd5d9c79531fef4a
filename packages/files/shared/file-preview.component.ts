import { Component, computed, input } from '@angular/core';
import { fileGlyph } from '@velko/core/media/file-label.component';
import { type AppletFile, fileKind, thumbnailOf } from '@velko/records/applet-file';

/** The file itself where a page can show it, else its small picture. */
@Component({
  selector: 'file-preview',
  template: `
    @if (kind() === 'image') {
      <img [src]="file().filePath" [alt]="file().description || file().fileName" />
    } @else if (kind() === 'video') {
      <video controls playsinline [poster]="thumbnail() ?? ''" [src]="file().filePath"></video>
    } @else if (thumbnail(); as picture) {
      <img class="sign" alt="" [src]="picture" />
    } @else {
      <i class="fa" [class]="glyph()"></i>
    }
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
    img,
    video {
      max-width: 100%;
      border-radius: var(--v-radius);
    }
    .sign {
      height: 100px;
    }
    .fa {
      color: var(--v-muted);
      font-size: 100px;
    }
  `,
})
export class FilePreviewComponent {
  readonly file = input.required<AppletFile>();

  protected readonly kind = computed(() => fileKind(this.file()));
  private readonly opened = Date.now();
  protected readonly thumbnail = computed(() => thumbnailOf(this.file(), this.opened));
  protected readonly glyph = computed(() => fileGlyph(this.file()));
}
