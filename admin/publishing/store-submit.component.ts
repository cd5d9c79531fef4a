import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { StoreForm } from './store-form';

/** Hands a listing to its store, once there is something new to hand over. */
@Component({
  selector: 'store-submit',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="btn btn-light" [disabled]="!listing().canSubmit()" (click)="listing().submit()">
      <i class="fa fa-arrow-circle-o-right"></i> {{ text() | translate }}
      @if (listing().isSaving()) {
        <i class="fa fa-spinner fa-spin"></i>
      }
    </button>
  `,
  styles: `
    @media (max-width: 768.98px) {
      :host {
        max-width: 20rem;
        flex: 1;
      }
      .btn {
        width: 100%;
      }
    }
  `,
})
export class StoreSubmitComponent {
  readonly listing = input.required<Pick<StoreForm, 'canSubmit' | 'isSaving' | 'submit'>>();
  /** A translation key. */
  readonly text = input.required<string>();
}
