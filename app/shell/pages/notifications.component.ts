import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DevicePanelComponent } from './device-panel.component';
import { DeviceService } from './device.service';

/** The phone's messages, for people who are signed out; others find them on their own page. */
@Component({
  selector: 'notifications',
  imports: [DevicePanelComponent, TranslatePipe],
  template: `
    <div class="app-page narrow">
      <h1 class="text-center">{{ 'notifications.component.html.Notifications' | translate }}</h1>
      <device-panel />
    </div>
  `,
})
export class NotificationsComponent {
  constructor() {
    void inject(DeviceService).getDevice();
  }
}
