import { Component, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PressOnceDirective } from '../forms/press-once.directive';

/**
 * Copies a record of a list, once for each press however slow the line is:
 * <copy-button itemActions text="…Copy" [copy]="() => onCopyMap(map)" />
 */
@Component({
  selector: 'copy-button',
  imports: [PressOnceDirective, TranslatePipe],
  template: `
    <button
      pressOnce
      type="button"
      class="icon-btn"
      [title]="text() | translate"
      [disabled]="!canCopy() || isCopying()"
      (click)="onCopy()"
    >
      <i class="fa" [class]="isCopying() ? 'fa-spinner fa-spin' : 'fa-files-o'"></i>
    </button>
  `,
})
export class CopyButtonComponent {
  /** The title: a translation key. */
  readonly text = input.required<string>();
  /** Lasts until the copy is there, or has failed. */
  readonly copy = input.required<() => Promise<unknown>>();
  readonly canCopy = input(true);

  protected readonly isCopying = signal(false);

  protected async onCopy(): Promise<void> {
    this.isCopying.set(true);
    await this.copy()();
    this.isCopying.set(false);
  }
}
