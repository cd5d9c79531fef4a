import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/** The end of a form: when its record was made and last changed. For a new one nothing shows. */
@Component({
  selector: 'record-dates',
  imports: [DatePipe, TranslatePipe],
  template: `
    @if (created(); as date) {
      <dl class="record-facts">
        <div>
          <dt>{{ 'record-dates.component.html.Created' | translate }}</dt>
          <dd>{{ date | date: 'shortDate' }}</dd>
        </div>
        @if (changed(); as date) {
          <div>
            <dt>{{ 'record-dates.component.html.Last modified' | translate }}</dt>
            <dd>{{ date | date: 'shortDate' }}</dd>
          </div>
        }
      </dl>
    }
  `,
  host: { class: 'd-block' },
})
export class RecordDatesComponent {
  readonly created = input.required<string | undefined>();
  readonly changed = input<string>();

  constructor() {
    inject(KitStyles);
  }
}
