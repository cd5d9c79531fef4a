import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What a store offers in a select box, after an empty first choice: <select [choices]="categories" [formField]="…"></select> */
@Component({
  selector: 'select[choices]',
  imports: [TranslatePipe],
  template: `
    <option value=""></option>
    @for (choice of offered(); track choice[0]) {
      <option [value]="choice[0]">{{ choice[1] | translate }}</option>
    }
  `,
  host: { class: 'form-select' },
})
export class ChoiceOptionsComponent {
  /** The names' translation keys, by the store's own words. */
  readonly choices = input.required<Readonly<Record<string, string>>>();
  protected readonly offered = computed(() => Object.entries(this.choices()));
}
