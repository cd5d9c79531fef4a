import { Directive, input, output, signal } from '@angular/core';

/** <div (fileDrop)="onFiles($event)">: takes the files that are dropped on an element, which has the class "over" meanwhile. */
@Directive({
  selector: '[fileDrop]',
  host: {
    '[class.over]': 'isOver()',
    '(dragover)': 'onDragOver($event)',
    '(dragleave)': 'isOver.set(false)',
    '(drop)': 'onDrop($event)',
  },
})
export class FileDropDirective {
  readonly fileDrop = output<File[]>();
  /** Files that are dropped here are refused, and not opened by the browser either. */
  readonly refusesFiles = input(false);
  protected readonly isOver = signal(false);

  /** Only files are taken: a text may be on its way to a field inside. */
  protected onDragOver(event: DragEvent): void {
    if (!event.dataTransfer?.types.includes('Files')) return;
    event.preventDefault();
    this.isOver.set(!this.refusesFiles());
  }
  protected onDrop(event: DragEvent): void {
    this.isOver.set(false);
    const files = [...(event.dataTransfer?.files ?? [])];
    if (!files.length) return;
    event.preventDefault();
    if (!this.refusesFiles()) this.fileDrop.emit(files);
  }
}
