import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { DeviceApplet } from '@velko/records/device';
import { AppGlobals } from '../../session/app-globals';

/** The button with which a phone follows the applet, or stops following it. Browsers can't follow and show none. */
@Component({
  selector: 'follow',
  imports: [SafePipe, TranslatePipe],
  template: `
    @if (isEditMode() || isPhone) {
      <button
        type="button"
        [class]="'btn btn-primary ' + layout()"
        [attr.style]="style() ? (style() | safe: 'style') : null"
        [disabled]="isSaving() || (!isEditMode() && !globals.device())"
        (click)="onClick()"
      >
        @if (showsStop()) {
          <i [class]="'fa ' + unFollowIcon()"></i>
          {{ unFollowText() ?? ('follow.component.ts.Stop follow' | translate) }}
        } @else {
          <i [class]="'fa ' + followIcon()"></i>
          {{ followText() ?? ('follow.component.ts.Follow' | translate) }}
        }
      </button>
    }
  `,
  styleUrl: './follow.component.css',
})
export class FollowComponent {
  private readonly api = inject(ApiService);
  protected readonly globals = inject(AppGlobals);
  private readonly notifications = inject(NotificationService);
  protected readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly followIcon = input('fa-user-plus');
  readonly followText = input<string>();
  readonly unFollowIcon = input('fa-user-times');
  readonly unFollowText = input<string>();
  /** Lets whoever edits the widget see its other face. */
  readonly simulateFollow = input(false);
  /** "fit", "full", "vertical" or "full-vertical". */
  readonly layout = input('fit');
  readonly isEditMode = input(false);
  readonly style = input<string | null>();

  protected readonly isSaving = signal(false);
  private readonly followed = computed(() => {
    const appletId = this.globals.applet()?.appletId;
    return this.globals.device()?.applets?.find((each) => each.appletId === appletId);
  });
  protected readonly showsStop = computed(() => (this.isEditMode() ? this.simulateFollow() : !!this.followed()));

  protected async onClick(): Promise<void> {
    if (this.isEditMode()) return;
    this.isSaving.set(true);
    try {
      await (this.followed() ? this.unFollow() : this.follow());
    } catch (failure) {
      this.notifications.toastrError(failure);
    } finally {
      this.isSaving.set(false);
    }
  }

  private async follow(): Promise<void> {
    const deviceGuid = this.globals.device()?.deviceGuid;
    const appletId = this.globals.applet()?.appletId;
    if (!deviceGuid || !appletId) return;
    const followed = await this.api.post<DeviceApplet>(address`api/deviceapplets/${deviceGuid}`, {
      deviceGuid,
      appletId,
    });
    this.changeApplets((applets) => [...applets.filter((each) => each.appletId !== appletId), followed]);
  }
  private async unFollow(): Promise<void> {
    const { deviceAppletGuid } = this.followed()!;
    await this.api.delete(address`api/deviceapplets/${deviceAppletGuid}`);
    this.changeApplets((applets) => applets.filter((each) => each.deviceAppletGuid !== deviceAppletGuid));
  }
  private changeApplets(change: (applets: DeviceApplet[]) => DeviceApplet[]): void {
    this.globals.device.update((device) => device && { ...device, applets: change(device.applets ?? []) });
  }
}
