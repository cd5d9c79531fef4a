import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ContactRegister } from '@velko/records/contact';
import { ContactRegisterService, WITH_FIELDS } from '../shared/contact-register.service';
import { customFieldGroups } from '../shared/custom-fields';

/** Reads the register of the address once for all screens below it, which inject this component. */
@Component({
  selector: 'open-register',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (register.value()) {
      <router-outlet />
    } @else {
      <loading-state text="open-register.component.html.Fetching contact register" [of]="register" />
    }
  `,
})
export class OpenRegisterComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(ContactRegisterService);

  /** From the address; "create" for a new register. */
  readonly contactRegisterGuid = input.required<string>();
  /** With its custom fields. */
  readonly register = opened(
    {
      url: () => this.area.url(),
      get: (guid) => this.service.get(guid, WITH_FIELDS),
      holds: ({ appletGuid }) => appletGuid === this.area.applet().appletGuid,
      missingText: 'open-register.component.ts.There is no such register',
    },
    this.contactRegisterGuid,
    (): ContactRegister => {
      const { appletGuid } = this.area.applet();
      return { contactRegisterId: 0, contactRegisterGuid: '', appletGuid, name: '' };
    },
  );
  readonly fieldGroups = computed(() => customFieldGroups(this.register.record()));

  constructor() {
    breadCrumbs(() => {
      if (this.register.isNew()) return [{ name: 'contact-register-properties.component.ts.New contact register' }];
      const register = this.register.value();
      return register ? [{ name: register.name, url: `${this.register.url()}/contacts` }] : [];
    });
  }
}
