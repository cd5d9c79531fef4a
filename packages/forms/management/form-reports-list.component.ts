import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { wholeList } from '@velko/core/lists/whole-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { AppletObjectFormReport } from '@velko/records/form-report';
import { FormReportsService } from '../shared/form-reports.service';
import { FormsService } from '../shared/forms.service';
import { ownForm } from '../shared/own-form';

/** The reports on the entries of one form. */
@Component({
  selector: 'form-reports-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './form-reports-list.component.html',
})
export class FormReportsListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly forms = inject(FormsService);
  private readonly router = inject(Router);
  private readonly service = inject(FormReportsService);
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly formGuid = input.required<string>();
  protected readonly url = computed(() => `${this.area.url()}/${this.formGuid()}/reports`);

  protected readonly form = loaded(this.formGuid, async (guid) => ownForm(await this.forms.getForm(guid), this.area));
  protected readonly reports = wholeList(
    () => (this.area.hasPermission('read') ? this.form.value()?.appletObjectFormGuid : undefined),
    (guid) => this.service.getReports(guid),
    { by: 'name' },
  );

  constructor() {
    breadCrumbs(() => {
      const form = this.form.value();
      return form ? [{ name: form.name }, { name: 'form-reports-list.component.ts.Reports' }] : [];
    });
  }

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.url(), 'create', 'design', 'properties']);
  }
  protected async onDeleteReport({ appletObjectFormReportGuid }: AppletObjectFormReport): Promise<void> {
    await this.deletions.delete({
      question: 'form-reports-list.component.html.Do you want to delete this report?',
      success: 'form-reports-list.component.ts.The report has been deleted',
      request: () => this.service.deleteReport(appletObjectFormReportGuid),
      list: this.reports,
    });
  }
}
