import { Component, computed, input } from '@angular/core';
import { flagOf } from './language';

/** The flag that stands for a stored language; nothing without one. */
@Component({
  selector: 'flag',
  template: '',
  styles: `
    :host {
      display: inline-block;
      width: 1.375rem;
      height: 1rem;
      flex: none;
      border-radius: 0.1875rem;
      background: center / cover no-repeat;
    }
  `,
  host: { '[class]': 'flagClass()', '[style.background-image]': 'image()' },
})
export class FlagComponent {
  readonly language = input<string | null>();
  private readonly country = computed(() => encodeURIComponent(flagOf(this.language())));
  protected readonly flagClass = computed(() => this.country() && `flag-icon flag-icon-${this.country()}`);
  protected readonly image = computed(() => this.country() && `url("/assets/flags/${this.country()}.svg")`);
}
