import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { AddPersonComponent } from '@velko/core/people/add-person.component';
import { InvitationStateComponent } from '@velko/core/people/invitation-state.component';
import { SendInvitationComponent } from '@velko/core/people/send-invitation.component';
import { UserService } from '@velko/core/users/user.service';
import type { AppletUser } from '@velko/records/applet-user';
import type { PersonUser } from './person-user';

/** Shows and changes the account of a contact person. */
@Component({
  selector: 'person-user',
  imports: [
    AddPersonComponent,
    CheckControlComponent,
    InvitationStateComponent,
    SendInvitationComponent,
    TranslatePipe,
  ],
  templateUrl: './person-user.component.html',
  styleUrl: './person-user.component.css',
})
export class PersonUserComponent {
  private readonly users = inject(UserService);
  readonly user = input.required<PersonUser>();
  /** Whoever has no access yet can be given it. */
  readonly canCreate = input(false);

  protected readonly linked = computed(() => (this.user().isChosen() ? undefined : this.user().linked.value()));
  protected readonly shown = computed(() => {
    const chosen = this.user().chosen();
    if (chosen)
      return { ...chosen, name: chosen.userGuid ? chosen.name : '', picture: chosen.userGuid ? chosen.picture : '' };
    return this.linked()?.user;
  });
  protected readonly send = (access: AppletUser) => this.users.sendInvitation(access);
}
