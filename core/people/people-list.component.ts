import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import type { Access } from '@velko/records/user';
import { DeletionService } from '../lists/deletion.service';
import { ListFrameComponent } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import { wholeList } from '../lists/whole-list';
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
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  readonly people = input.required<People<T>>();

  protected readonly all = wholeList<unknown, T>(
    () => this.people().owner(),
    () => this.people().getAll(),
    { by: 'user.name' },
  );
  protected readonly userIds = computed(() => this.all.value().map(({ userId }) => userId));
  protected readonly invite = (access: T, isForAll: boolean) => this.people().invite(access, isForAll);

  /** The record is made on its own page, which finds there for whom. */
  protected async onAdd({ userGuid, email }: ChosenPerson): Promise<void> {
    sessionStore.setItem(this.people().chosenKey, userGuid ?? email);
    await this.router.navigate([this.people().url(), 'create']);
  }
  protected onSent(sent: T): void {
    const guid = this.people().guidOf(sent);
    this.all.value.update((all) => all.map((each) => (this.people().guidOf(each) === guid ? sent : each)));
  }
  protected async onRemove(access: T): Promise<void> {
    const { texts } = this.people();
    const request = () => this.people().remove(access);
    await this.deletions.delete({ question: texts.question, success: texts.removed, request, list: this.all });
  }
}
