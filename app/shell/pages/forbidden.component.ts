import { Component } from '@angular/core';
import { FailurePageComponent } from './failure-page.component';

/** The content is not published. */
@Component({
  selector: 'forbidden',
  imports: [FailurePageComponent],
  template: `
    <failure-page
      heading="forbidden.component.html.Unpublished"
      icon="fa-globe"
      text="forbidden.component.html.This content is not published"
      [leadsOn]="true"
    />
  `,
})
export class ForbiddenComponent {}
