import { Component, computed, inject, input } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ContactRegister } from '@velko/records/contact';
import { readFieldGroups } from '@velko/records/field-records';
import { ContactRegisterService, WITH_FIELDS } from '../shared/contact-register.service';

/** Reads the register of the address once for all screens below it, which inject this component. */
@Component({
  selector: 'open-register',
  imports: [LoadingStateComponent, RouterOutlet],
  template: `
    @if (stored.value()) {
      <router-outlet />
    } @else {
      <loading-state text="open-register.component.html.Fetching contact register" [of]="stored" />
    }
  `,
})
export class OpenRegisterComponent {
  private readonly area = inject(AppletArea);
  private readonly service = inject(ContactRegisterService);

  /** From the address; "create" for a new register. */
  readonly contactRegisterGuid = input.required<string>();
  protected readonly stored = opened(
    {
      url: () => this.area.url(),
      get: (guid) => this.service.getContactRegister(guid, WITH_FIELDS),
      holds: ({ appletGuid }) => appletGuid === this.area.applet().appletGuid,
      missingText: 'open-register.component.ts.There is no such register',
    },
    this.contactRegisterGuid,
    (): ContactRegister => {
      const { appletGuid } = this.area.applet();
      return { contactRegisterId: 0, contactRegisterGuid: '', appletGuid, name: '' };
    },
  );
  readonly isNew = this.stored.isNew;
  readonly url = this.stored.url;
  readonly refresh = this.stored.refresh;
  /** With its own fields. */
  readonly register = this.stored.record;
  readonly fieldGroups = computed(() =>
    readFieldGroups('classification', this.stored.value()?.classifications?.[0]?.fieldGroups),
  );

  constructor() {
    breadCrumbs(() => {
      if (this.isNew()) return [{ name: 'contact-register-properties.component.ts.New contact register' }];
      const register = this.stored.value();
      return register ? [{ name: register.name, url: `${this.url()}/contacts` }] : [];
    });
  }

  /** What a save answers. It lacks what belongs to the register. */
  take(saved: Partial<ContactRegister>): void {
    this.stored.value.update((register) => ({ ...register!, ...saved }));
  }
}
