import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { CopyButtonComponent } from '@velko/core/lists/copy-button.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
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
  private readonly deletions = inject(DeletionService);
  private readonly notifications = inject(NotificationService);
  private readonly router = inject(Router);
  private readonly service = inject(FormsService);
  protected readonly area = inject(AppletArea);

  protected readonly forms = wholeList(
    () => `${this.area.applet().appletGuid} ${this.area.scope() ?? ''}`,
    () => this.service.getForms(this.area.applet().appletGuid, undefined, this.area.scope()),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.area.url(), 'create', 'design', 'properties']);
  }
  protected async onCopyForm({ appletObjectFormGuid }: AppletObjectForm): Promise<void> {
    const copy = this.service.copyForm(appletObjectFormGuid);
    if (await this.notifications.report(copy, 'forms-list.component.ts.The form has been copied')) this.forms.reload();
  }
  protected async onDeleteForm({ appletObjectFormGuid }: AppletObjectForm): Promise<void> {
    await this.deletions.delete({
      question: 'forms-list.component.html.Do you want to delete this form?',
      success: 'forms-list.component.ts.The form has been deleted',
      request: () => this.service.deleteForm(appletObjectFormGuid),
      list: this.forms,
    });
  }
}
