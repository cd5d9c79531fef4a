import { Component, computed, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FileLabelComponent } from '@velko/core/media/file-label.component';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import type { Applet } from '@velko/records/applet';
import type { AppletFile } from '@velko/records/applet-file';
import { getObjectTags, withTags } from '@velko/records/tags';

/** All files of the library, whatever they are. A visitor narrows them to one tag. */
@Component({
  selector: 'media-archive',
  imports: [FileLabelComponent, OutsideLinkDirective, TranslatePipe],
  template: `
    <div class="tags">
      <button type="button" [attr.aria-pressed]="!chosen().length" (click)="chosen.set([])">
        {{ 'media.component.html.All' | translate }}
      </button>
      @for (tag of tags(); track tag) {
        <button type="button" [attr.aria-pressed]="chosen().includes(tag)" (click)="chosen.set([tag])">
          {{ tag }}
        </button>
      }
    </div>
    <div class="files">
      @for (file of shown(); track $index) {
        <a [outsideLink]="file.filePath" [colorsOf]="applet()">
          <file-label [file]="file" [hasPicture]="hasPictures()" />
        </a>
      }
    </div>
  `,
  styleUrl: './media-archive.component.css',
})
export class MediaArchiveComponent {
  readonly applet = input<Applet>();
  readonly files = input.required<readonly AppletFile[]>();
  readonly selectedTags = input.required<readonly string[]>();
  readonly hasPictures = input(false);

  protected readonly tags = computed(() => getObjectTags(this.files()));
  protected readonly chosen = linkedSignal(() => this.selectedTags());
  protected readonly shown = computed(() => withTags(this.files(), this.chosen()));
}
