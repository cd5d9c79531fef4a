import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CopyButtonComponent } from '@velko/core/lists/copy-button.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { recordList } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { AppletObjectForm } from '@velko/records/form';
import { FormsService } from '../shared/forms.service';

/** The forms of the applet, or of the project inside which the area is shown. */
@Component({
  selector: 'forms-list',
  imports: [CopyButtonComponent, DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './forms-list.component.html',
})
export class FormsListComponent {
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormsService);
  protected readonly area = inject(AppletArea);

  protected readonly forms = recordList(
    () => `${this.area.applet().appletGuid} ${this.area.scope() ?? ''}`,
    {
      getAll: () => this.service.getAll(this.area.applet().appletGuid, undefined, this.area.scope()),
      delete: (form) => this.service.delete(form),
    },
    {
      by: 'name',
      url: this.area.url,
      firstTab: 'design/properties',
      question: 'forms-list.component.html.Do you want to delete this form?',
      deleted: 'forms-list.component.ts.The form has been deleted',
    },
  );

  protected async onCopyForm(form: AppletObjectForm): Promise<void> {
    const copy = this.service.copyForm(form);
    if (await this.notifications.report(copy, 'forms-list.component.ts.The form has been copied')) this.forms.reload();
  }
}
