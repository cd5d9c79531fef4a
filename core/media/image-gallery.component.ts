import { afterNextRender, Component, type ElementRef, inject, Injector, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { AppletFile } from '@velko/records/applet-file';
import { browserBack } from '../widgets/browser-back';
import { ImageSlidesComponent } from './image-slides.component';

/** Small pictures in a row. Each opens large over the page, with the others beside it. */
@Component({
  selector: 'image-gallery',
  imports: [ImageSlidesComponent, TranslatePipe],
  templateUrl: './image-gallery.component.html',
  styleUrl: './image-gallery.component.css',
})
export class ImageGalleryComponent {
  private readonly injector = inject(Injector);

  readonly images = input.required<readonly AppletFile[]>();

  protected readonly isOpen = signal(false);
  protected readonly index = signal(0);
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  constructor() {
    browserBack(
      () => Number(this.isOpen()),
      () => this.close(),
    );
  }

  protected open(index: number): void {
    this.index.set(index);
    this.isOpen.set(true);
    // The keyboard goes to what the dialog holds when it opens; the slides turn to their picture once they have a width.
    afterNextRender({ write: () => this.dialog().nativeElement.showModal() }, { injector: this.injector });
  }
  protected close(): void {
    this.dialog().nativeElement.close();
  }
}
