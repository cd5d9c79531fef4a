import { inject, Injectable } from '@angular/core';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { AppletService } from '@velko/core/applets/applet.service';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { Applet } from '@velko/records/applet';

/** What can be done with a whole applet, in the list and on its page. Each asks first, and is true once it is done. */
@Injectable({ providedIn: 'root' })
export class AppletActions {
  private readonly appletService = inject(AppletService);
  private readonly objectService = inject(AppletObjectService);
  private readonly auth = inject(AuthService);
  private readonly deletion = inject(DeletionService);
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);

  getApplets(): Promise<Applet[]> {
    const { subscriptionGuid = '' } = this.auth.user()?.subscriptionMember?.subscription ?? {};
    const rights = this.appletService.isAdministrator() ? undefined : 'CurrentMemberPermissions';
    return this.appletService.getAll(subscriptionGuid, rights);
  }

  async copy({ appletGuid }: Applet): Promise<boolean> {
    const answer = await this.dialogs.confirm({
      title: 'applet-detail.component.html.Copy applet',
      text: 'applet-detail.component.html.Please choose if you wish to include objects or not.',
      checkText: 'applet-detail.component.html.Include objects',
    });
    if (!answer) return false;
    const copy = this.appletService.copyApplet(appletGuid, answer.isChecked);
    return this.notifications.report(copy, 'applet-detail.component.ts.The applet has been copied');
  }

  delete(applet: Applet): Promise<boolean> {
    return this.deletion.delete({
      question: 'applet-detail.component.html.Do you want to delete this applet?',
      success: 'applet-detail.component.ts.The applet has been deleted',
      request: () => this.appletService.delete(applet),
    });
  }

  /** Copies all objects of another applet into this one. */
  async importObjects({ appletGuid }: Applet): Promise<boolean> {
    const applets = await this.getApplets().catch((failure: unknown) => this.notifications.toastrError(failure));
    if (!applets) return false;
    const others = applets.filter((applet) => applet.appletGuid !== appletGuid);
    const answer = await this.dialogs.confirm({
      title: 'applet-detail.component.html.Import objects',
      text: 'applet-detail.component.html.Please choose which applet to import objects from.',
      choices: others.map((applet) => ({ value: applet.appletGuid, name: applet.name })),
      choiceText: 'applet-detail.component.html.Choose applet',
    });
    if (!answer) return false;
    const copies = this.objectService.copyObjects({ appletGuid: answer.choice, destinationAppletGuid: appletGuid });
    return this.notifications.report(copies, 'applet-detail.component.ts.The objects have been imported');
  }
}
