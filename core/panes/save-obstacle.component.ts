import { afterNextRender, Component, ElementRef, inject, Injector, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Saving } from './saved-form';

/** Says that a field keeps a changed form from being saved, and leads to it: it may be far below, or never touched. */
@Component({
  selector: 'save-obstacle',
  imports: [TranslatePipe],
  template: `
    @if (saving().hasChanges() && !saving().isValid()) {
      <button type="button" class="btn btn-link" (click)="onShow()">
        <i class="fa fa-exclamation-circle"></i>
        {{ 'save-obstacle.component.html.A field needs attention' | translate }}
      </button>
    }
  `,
  // Without a word it takes no room beside the buttons.
  styles: `
    :host:not(:has(button)) {
      display: none;
    }
  `,
})
export class SaveObstacleComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  readonly saving = input.required<Saving>();

  protected onShow(): void {
    this.saving().showErrors();
    const focus = () =>
      this.element.closest('form, list-frame')?.querySelector<HTMLElement>('[aria-invalid=true]')?.focus();
    afterNextRender({ read: focus }, { injector: this.injector });
  }
}
