import { Component } from '@angular/core';
import { FailurePageComponent } from './failure-page.component';

/** There is no such content. */
@Component({
  selector: 'notfound',
  imports: [FailurePageComponent],
  template: `
    <failure-page
      heading="notfound.component.html.Not found"
      icon="fa-question-circle-o"
      text="notfound.component.html.This content was not found"
      [leadsOn]="true"
    />
  `,
})
export class NotFoundComponent {}
