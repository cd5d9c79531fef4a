import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { APP_CONFIG } from '../../app-config';
import { FailurePageComponent } from './failure-page.component';

/** The content could not be loaded for another reason, which goes into the report that the page offers to send. */
@Component({
  selector: 'error',
  imports: [FailurePageComponent, TranslatePipe],
  template: `
    <failure-page
      heading="error.component.html.Error"
      icon="fa-warning"
      text="error.component.html.An error occured while fetching this content. Please make sure you are online and try again"
    >
      <a class="btn btn-primary" [href]="mailLink">{{ 'error.component.html.Report error' | translate }}</a>
    </failure-page>
  `,
})
export class ErrorComponent {
  private readonly environment = inject(ENVIRONMENT).environment;
  private readonly errorReportEmail = inject(APP_CONFIG).errorReportEmail;
  protected readonly mailLink = this.writeReport();

  private writeReport(): string {
    const error = sessionStorage.getItem('error');
    sessionStorage.removeItem('error'); // told once
    const lines = [
      'Please describe how this error occured: ',
      '',
      '-'.repeat(40),
      '',
      `Url: ${location.href}`,
      ...(error ? [`Error: ${error}`] : []),
      `Environment: ${this.environment}`,
    ];
    const body = encodeURIComponent(lines.join('\r\n'));
    return `mailto:${this.errorReportEmail}?subject=${encodeURIComponent('Error report')}&body=${body}`;
  }
}
