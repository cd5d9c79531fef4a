import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckControlComponent } from '../forms/check-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { AddPersonComponent } from './add-person.component';
import { InvitationStateComponent } from './invitation-state.component';
import { SendInvitationComponent } from './send-invitation.component';
import { UserService } from '../users/user.service';
import type { AppletUser } from '@velko/records/applet-user';
import type { User } from '@velko/records/user';
import type { PersonUser } from './person-user';

/** Shows and changes the account of a record that stands for a person. */
@Component({
  selector: 'person-user',
  imports: [
    AddPersonComponent,
    CheckControlComponent,
    FormFieldComponent,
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
  /** Who has access already, to be chosen without a search. */
  readonly known = input<readonly User[]>([]);
  /** Somebody without an account is given a name. */
  readonly asksName = input(false);

  protected readonly linked = computed(() => (this.user().chosen() ? undefined : this.user().linked.value()));
  protected readonly shown = computed(() => {
    const chosen = this.user().chosen();
    if (chosen)
      return { ...chosen, name: chosen.userGuid ? chosen.name : '', picture: chosen.userGuid ? chosen.picture : '' };
    return this.linked()?.user;
  });
  protected readonly send = (access: AppletUser) => this.users.sendInvitation(access);
}
