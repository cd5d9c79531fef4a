import { afterRenderEffect, Component, computed, ElementRef, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '../applets/applet-area';
import { CheckControlComponent } from '../forms/check-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { loaded } from '../lists/loaded';
import { sortBy } from '../pipes/sort.pipe';
import { AddPersonComponent } from './add-person.component';
import { InvitationStateComponent } from './invitation-state.component';
import { SendInvitationComponent } from './send-invitation.component';
import { UserService } from '../users/user.service';
import type { AppletUser } from '@velko/records/applet-user';
import type { User } from '@velko/records/user';
import type { ChosenPerson } from './person-search.component';
import type { PersonUser } from './person-user';

/** Shows and changes the account of a record that stands for a person, to those who may read the applet's users. */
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
  private readonly area = inject(AppletArea);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly users = inject(UserService);
  readonly user = input.required<PersonUser>();
  /** The applet's users can be chosen without a search, and somebody without an account is given a name. */
  readonly offersUsers = input(false);
  readonly choose = output<ChosenPerson>();

  protected readonly canRead = computed(() => this.area.hasPermission('read', 'users'));
  protected readonly canCreate = computed(() => this.area.hasPermission('create', 'users'));
  protected readonly canSignIn = computed(() =>
    this.area.applet().plugins?.some(({ plugin }) => plugin?.selector === 'users'),
  );
  protected readonly known = loaded<string, User[]>(
    () => (this.offersUsers() && this.canRead() ? this.area.applet().appletGuid : undefined),
    async (guid) => {
      const accesses = await this.users.getAll(guid, 'User');
      return sortBy(
        accesses.flatMap(({ user }) => user ?? []),
        'name',
      );
    },
    [],
  ).value;
  protected readonly linked = computed(() => (this.user().chosen() ? undefined : this.user().linked.value()));
  protected readonly shown = computed(() => {
    const chosen = this.user().chosen();
    if (chosen)
      return { ...chosen, name: chosen.userGuid ? chosen.name : '', picture: chosen.userGuid ? chosen.picture : '' };
    return this.linked()?.user;
  });
  private readonly invitation = viewChild<CheckControlComponent>('invitation');
  protected readonly send = (access: AppletUser) => this.users.sendInvitation(access);

  constructor() {
    // The search has closed under the keyboard. Whoever has gone on to another field meanwhile stays there.
    afterRenderEffect(() => {
      const isHere = document.activeElement === document.body || this.host.contains(document.activeElement);
      if (this.user().chosen() && isHere) this.invitation()?.focus();
    });
  }

  protected onChoose(person: ChosenPerson): void {
    void this.user().choose(person);
    this.choose.emit(person);
  }
}
