import { Component, input } from '@angular/core';
import { ObjectDetailComponent } from './object-detail.component';

/** Gives each object a detail of its own, so that nothing of one object ever reaches another. */
@Component({
  selector: 'object-host',
  imports: [ObjectDetailComponent],
  template: `
    @for (object of [{ guid: appletObjectGuid() }]; track object.guid) {
      <object-detail [property]="property()" />
    }
  `,
})
export class ObjectComponent {
  /** From the address. */
  readonly appletObjectGuid = input<string>();
  readonly property = input<string>();
}
