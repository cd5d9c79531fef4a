import { Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { DevicePanelComponent } from './device-panel.component';
import { DeviceService } from './device.service';
import { SignInOfferComponent } from './sign-in-offer.component';

/** The signed-in person's own page, and on a phone what that was sent and follows. */
@Component({
  selector: 'user',
  imports: [DevicePanelComponent, SignInOfferComponent, TranslatePipe],
  templateUrl: './user.component.html',
  styleUrl: './user.component.css',
})
export class UserComponent {
  protected readonly auth = inject(AuthService);
  protected readonly accountUrl = inject(ENVIRONMENT).authorizationEndpoint;

  constructor() {
    void inject(DeviceService).getDevice();
  }
}
