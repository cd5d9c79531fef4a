import { Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { openPath } from '@velko/core/auth/return-path';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { leavesForNewerVersion } from '@velko/core/routing/newer-version';
import { sessionStore } from '@velko/core/storage/browser-store';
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
      <button type="button" class="btn btn-primary" (click)="onTryAgain()">
        {{ 'error.component.html.Try again' | translate }}
      </button>
      <a class="btn btn-link" [href]="mailLink">{{ 'error.component.html.Report error' | translate }}</a>
    </failure-page>
  `,
})
export class ErrorComponent {
  private readonly environment = inject(ENVIRONMENT).environment;
  private readonly errorReportEmail = inject(APP_CONFIG).errorReportEmail;
  private readonly router = inject(Router);
  protected readonly mailLink = this.writeReport();

  constructor() {
    // After a release the code of pages that weren't opened yet is gone: the new version shows what was asked for.
    void leavesForNewerVersion().then((leaves) => leaves && location.reload());
  }

  /** A new page fetches the newest code too. A phone's app would begin at its start again, unless that is what failed. */
  protected onTryAgain(): void {
    const path = location.hash.slice(1);
    if (this.environment === 'phone' && path !== '/loadingnativeapp') void openPath(this.router, path);
    else location.reload();
  }

  private writeReport(): string {
    const error = sessionStore.getItem('error');
    sessionStore.removeItem('error'); // told once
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
