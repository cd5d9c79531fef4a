import { inject, Injectable, signal } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { DeviceApplet } from '@velko/records/device';
import { AppGlobals } from './app-globals';

/** The applets that the registered phone follows. */
@Injectable({ providedIn: 'root' })
export class FollowService {
  private readonly api = inject(ApiService);
  private readonly device = inject(AppGlobals).device;
  private readonly notifications = inject(NotificationService);

  /** A change is on its way: a second tap must not make another. */
  readonly isSaving = signal(false);

  isFollowing(appletId: number | undefined): boolean {
    return this.applets().some((followed) => followed.appletId === appletId);
  }

  async follow(appletId: number): Promise<void> {
    const deviceGuid = this.device()?.deviceGuid;
    if (!deviceGuid) return;
    const answer = this.api.post<DeviceApplet>(address`api/deviceapplets/${deviceGuid}`, { deviceGuid, appletId });
    await this.change(
      appletId,
      answer.then((followed) => [followed]),
    );
  }
  async unFollow(appletId: number): Promise<void> {
    const followed = this.applets().find((each) => each.appletId === appletId);
    if (!followed) return;
    const answer = this.api.delete(address`api/deviceapplets/${followed.deviceAppletGuid}`);
    await this.change(
      appletId,
      answer.then(() => []),
    );
  }

  private applets(): readonly DeviceApplet[] {
    return this.device()?.applets ?? []; // a new phone's record may come without
  }
  /** Puts the answer into the list, in place of what was there for the applet. */
  private async change(appletId: number, answer: Promise<readonly DeviceApplet[]>): Promise<void> {
    this.isSaving.set(true);
    const taken = answer.then((followed) => {
      const others = this.applets().filter((each) => each.appletId !== appletId);
      this.device.update((device) => device && { ...device, applets: [...others, ...followed] });
    });
    await this.notifications.report(taken);
    this.isSaving.set(false);
  }
}
