import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const SPINNERS = {
  waves: { type: 'wave', parts: ['sk-rect1', 'sk-rect2', 'sk-rect3', 'sk-rect4', 'sk-rect5'] },
  'chasing-dots': { type: 'chasing-dots', parts: ['sk-dot1', 'sk-dot2'] },
  circles: { type: 'circle', parts: Array.from({ length: 12 }, (_, index) => `sk-circle${index + 1} sk-circle`) },
} as const;
type LoaderType = keyof typeof SPINNERS;

/** Tells that something is on its way. Any other `loaderType` shows the text alone. */
@Component({
  selector: 'loader',
  imports: [TranslatePipe],
  template: `
    <div class="loader" role="status">
      @if (spinner(); as spinner) {
        <div [class]="'sk-spinner sk-spinner-' + spinner.type">
          @for (part of spinner.parts; track part) {
            <div [class]="part"></div>
          }
        </div>
      }
      <span>{{ text() ?? '' | translate }}</span>
    </div>
  `,
})
export class LoaderComponent {
  readonly text = input<string>();
  readonly loaderType = input<string>();
  protected readonly spinner = computed(() => {
    const type = this.loaderType() ?? '';
    return Object.hasOwn(SPINNERS, type) ? SPINNERS[type as LoaderType] : undefined;
  });
}
