import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { withActions } from '@velko/core/lists/record-list';
import { listOf } from '@velko/core/lists/whole-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { AppletObjectFormReport } from '@velko/records/form-report';
import { FormReportService } from '../shared/form-report.service';
import { FormsService } from '../shared/forms.service';
import { ownForm } from '../shared/own-form';

/** The reports on the entries of one form. */
@Component({
  selector: 'form-reports-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './form-reports-list.component.html',
})
export class FormReportsListComponent {
  private readonly area = inject(AppletArea);
  private readonly forms = inject(FormsService);
  private readonly service = inject(FormReportService);

  /** From the address. */
  readonly formGuid = input.required<string>();
  protected readonly url = computed(() => `${this.area.url()}/${this.formGuid()}/reports`);

  private readonly form = loaded(this.formGuid, async (guid) => ownForm(await this.forms.get(guid), this.area));
  private readonly stored = loaded(
    () => (this.area.hasPermission('read') ? this.form.value()?.appletObjectFormGuid : undefined),
    (guid) => this.service.getAll(guid),
    [],
  );
  protected readonly reports = withActions(
    listOf(this.stored.value, () => (this.form.value() ? this.stored : this.form), { by: 'name' }),
    {
      url: this.url,
      firstTab: 'design/properties',
      question: 'form-reports-list.component.html.Do you want to delete this report?',
      deleted: 'form-reports-list.component.ts.The report has been deleted',
      delete: (report: AppletObjectFormReport) => this.service.delete(report),
    },
  );

  constructor() {
    breadCrumbs(() => {
      const form = this.form.value();
      return form ? [{ name: form.name }, { name: 'form-reports-list.component.ts.Reports' }] : [];
    });
  }
}
