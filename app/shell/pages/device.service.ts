import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { Applet } from '@velko/records/applet';
import type { Device } from '@velko/records/device';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** Keeps the registered phone's record and the backend's in step. */
@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly api = inject(ApiService);
  private readonly device = inject(AppGlobals).device;
  private readonly notifications = inject(NotificationService);

  /** Reads again what others may have changed. */
  async getDevice(): Promise<void> {
    const device = this.device();
    if (!device) return;
    try {
      this.device.set(await this.api.get<Device>(address`api/devices/${device.deviceGuid}`));
    } catch (failure) {
      this.notifications.toastrError(failure);
    }
  }

  /** The app opens this applet when it starts again. Nobody waits for that. */
  setStartApplet({ appletId }: Applet): void {
    const device = this.device();
    if (!device) return;
    const changed = { ...device, startAppletId: appletId };
    this.device.set(changed);
    this.api.put(address`api/devices/${device.deviceGuid}`, changed).catch(() => undefined);
  }
}
