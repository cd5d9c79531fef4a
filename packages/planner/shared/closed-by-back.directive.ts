import { Directive, output } from '@angular/core';
import { browserBack } from '@velko/core/widgets/browser-back';

/** Stands in what lies over the page, for as long as that is open: the browser's Back closes it, not the page beneath. */
@Directive({ selector: '[closedByBack]' })
export class ClosedByBackDirective {
  readonly closedByBack = output<void>();

  constructor() {
    browserBack(
      () => 1,
      () => this.closedByBack.emit(),
    );
  }
}
