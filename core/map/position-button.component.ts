import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OwnPosition } from './own-position';

/** Switches on and off that the device's position is followed: <position-button [of]="own" /> with own = ownPosition() */
@Component({
  selector: 'position-button',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="btn btn-light"
      [class.on]="of().isOn()"
      [attr.aria-pressed]="of().isOn()"
      [title]="
        (of().position() ? 'position-button.component.html.Disable GPS' : 'position-button.component.html.Enable GPS')
          | translate
      "
      (click)="of().toggle()"
    >
      <i class="fa fa-crosshairs"></i>
    </button>
  `,
  styles: `
    .btn {
      width: var(--v-control);
      padding: 0;
    }
    .fa {
      color: color-mix(in srgb, red 62%, var(--v-text));
    }
    .on {
      background: color-mix(in srgb, #07dc15 14%, var(--page, #fff));
    }
    .on .fa {
      color: color-mix(in srgb, #07dc15 55%, var(--v-text));
    }
  `,
})
export class PositionButtonComponent {
  readonly of = input.required<OwnPosition>();
}
