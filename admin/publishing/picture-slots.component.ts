import { Component, computed, input, signal } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { SegmentsControlComponent } from '@velko/core/forms/segments-control.component';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { PictureSection } from './store-pictures';

/** Pictures that a store asks for, each in a well of its own shape. */
@Component({
  selector: 'picture-slots',
  imports: [FormField, ImageUploadComponent, SegmentsControlComponent, TranslatePipe],
  templateUrl: './picture-slots.component.html',
  styleUrl: './picture-slots.component.css',
  host: { '[class]': 'section().look' },
})
export class PictureSlotsComponent {
  readonly section = input.required<PictureSection>();
  readonly fields = input.required<Readonly<Record<string, FieldTree<string | null>>>>();

  protected readonly tabs = computed(() =>
    this.section().tabs.map(({ name = '', pictures }, id) => {
      const shapes = Object.values(pictures).map((caption) => /(\d+) x (\d+)/.exec(caption));
      // A film is as large as the pictures beside it.
      const slots = Object.entries(pictures).map(([control, caption], place) => {
        const [, width, height] = shapes[place] ?? shapes[0]!;
        const files = shapes[place] ? { accept: '.png', maxMegabytes: 5 } : { accept: caption, maxMegabytes: 100 };
        return { control, caption, width, shape: `${width}/${height}`, ...files };
      });
      return { id, text: name, slots };
    }),
  );
  protected readonly active = signal<string | number | null>(0);
}
