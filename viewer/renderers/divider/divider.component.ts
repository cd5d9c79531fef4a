import { Component, input } from '@angular/core';
import { SafePipe } from '@velko/core/pipes/safe.pipe';

/** Draws a line: an empty block that is all border. */
@Component({
  selector: 'divider',
  imports: [SafePipe],
  template: `
    <div [attr.style]="style() | safe: 'style'">
      <div
        role="separator"
        [style.border-width]="borderWidth()"
        [style.border-style]="borderStyle()"
        [style.border-color]="borderColor()"
      ></div>
    </div>
  `,
  styles: `
    /* Only the upper edge: both would be a line twice as thick, and two rows of dots */
    [role='separator'] {
      clip-path: inset(0 0 50%);
    }
  `,
})
export class DividerComponent {
  /** A length with its unit. */
  readonly borderWidth = input('2px');
  readonly borderStyle = input('solid');
  readonly borderColor = input('#000');
  readonly style = input<string | null>();
}
