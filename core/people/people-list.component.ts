import { DatePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Access } from '@velko/records/user';
import { ListFrameComponent } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import { recordList } from '../lists/record-list';
import { sessionStore } from '../storage/browser-store';
import { AddPersonComponent } from './add-person.component';
import { InvitationStateComponent } from './invitation-state.component';
import type { People } from './people';
import type { ChosenPerson } from './person-search.component';
import { SendInvitationComponent } from './send-invitation.component';

/**
 * The people who have access to something. Where its facts stand is the page's choice:
 * <people-list class="facts-below" style="--fact-columns: …" [people]="users" />
 */
@Component({
  selector: 'people-list',
  imports: [
    AddPersonComponent,
    DatePipe,
    InvitationStateComponent,
    ListFrameComponent,
    ListItemComponent,
    SendInvitationComponent,
    TranslatePipe,
  ],
  templateUrl: './people-list.component.html',
  styleUrl: './people-list.component.css',
  host: { class: 'd-block' },
})
export class PeopleListComponent<T extends Access> {
  readonly people = input.required<People<T>>();

  protected readonly all = recordList<unknown, T>(
    () => this.people().owner(),
    { getAll: () => this.people().getAll(), delete: (access) => this.people().delete(access) },
    {
      by: 'user.name',
      url: () => this.people().url(),
      question: () => this.people().texts.question,
      deleted: () => this.people().texts.removed,
      can: (right) => this.people().can(right),
    },
  );
  protected readonly userIds = computed(() => this.all.value().map(({ userId }) => userId));
  protected readonly invite = (access: T, isForAll: boolean) => this.people().invite(access, isForAll);

  /** The record is made on its own page, which finds there for whom. */
  protected onAdd({ userGuid, email }: ChosenPerson): void {
    sessionStore.setItem(this.people().chosenKey, userGuid ?? email);
    this.all.create();
  }
  protected onSent(sent: T): void {
    const guid = this.people().guidOf(sent);
    this.all.value.update((all) => all.map((each) => (this.people().guidOf(each) === guid ? sent : each)));
  }
}
