import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { StoreSubmissionStatus } from '@velko/records/store-listing';

const STATUSES: Readonly<Record<number, { readonly name: string; readonly color: string }>> = {
  [StoreSubmissionStatus.Preparing]: { name: 'store-listing.component.ts.Prepare submission', color: '#f2c01e' },
  [StoreSubmissionStatus.Submitted]: { name: 'store-listing.component.ts.Submitted', color: '#e8762c' },
  [StoreSubmissionStatus.Ready]: { name: 'store-listing.component.ts.Ready to use', color: '#2e9e63' },
  [StoreSubmissionStatus.Rejected]: { name: 'store-listing.component.ts.Rejected', color: '#c4342b' },
};

/** How far an app has come on its way into the store. */
@Component({
  selector: 'store-status',
  imports: [TranslatePipe],
  template: `
    @if (shown(); as status) {
      <i [style.background]="status.color"></i> {{ status.name | translate }}
    }
  `,
  styles: `
    :host {
      margin-right: auto;
    }
    i {
      width: 0.75rem;
      height: 0.75rem;
      border-radius: 50%;
    }
    @media (max-width: 768.98px) {
      :host {
        flex-basis: 100%;
      }
    }
  `,
  host: { class: 'state', '[hidden]': '!shown()' },
})
export class StoreStatusComponent {
  readonly status = input<number | null>();
  protected readonly shown = computed(() => STATUSES[this.status() ?? 0]);
}
