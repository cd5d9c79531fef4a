import { DatePipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import { AddMenuComponent, type Candidate } from '@velko/core/lists/add-menu.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { recordList } from '@velko/core/lists/record-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { AppletObjectForm, AppletObjectFormSubscriber } from '@velko/records/form';
import { FormSubscriberService } from '../shared/form-subscriber.service';
import { SubscriberRulesComponent } from './subscriber-rules.component';

/** The members who are told of a form's new entries, each perhaps of some of them only. */
@Component({
  selector: 'form-subscribers-list',
  imports: [AddMenuComponent, DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './form-subscribers-list.component.html',
})
export class FormSubscribersListComponent {
  private readonly auth = inject(AuthService);
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormSubscriberService);
  private readonly subscriptionMembers = inject(SubscriptionMemberService);

  readonly form = input.required<AppletObjectForm>();

  protected readonly subscribers = recordList(() => this.form().appletObjectFormGuid, this.service, {
    by: 'subscriptionMember.user.name',
    includes: 'SubscriptionMember,SubscriptionMember.User',
    question: 'form-subscribers-list.component.html.Do you want to delete this subscriber?',
    deleted: 'form-subscribers-list.component.ts.The subscriber has been deleted',
  });
  private readonly members = loaded(
    () => this.auth.user()?.subscriptionMember?.subscription?.subscriptionGuid,
    (guid) => this.subscriptionMembers.getAll(guid, 'User'),
    [],
  );
  /** Nobody is offered before it is known who is in already. */
  protected readonly candidates = computed<readonly Candidate[]>(() => {
    const ids = new Set(this.subscribers.value().map(({ subscriptionMemberId }) => subscriptionMemberId));
    const others = this.members.value().filter(({ subscriptionMemberId }) => !ids.has(subscriptionMemberId));
    const candidates = others.map(({ subscriptionMemberId: id, user }) => ({
      id,
      name: user?.name ?? '',
      picture: user?.picture,
    }));
    return sortBy(candidates, 'name');
  });

  protected readonly add = async ({ id }: Candidate): Promise<boolean> => {
    const { appletObjectFormId } = this.form();
    const addition = this.service.post({ appletObjectFormId, subscriptionMemberId: Number(id) });
    const success = 'form-subscribers-list.component.ts.The member has been added';
    const isDone = await this.notifications.report(addition, success);
    if (isDone) this.subscribers.reload();
    return isDone;
  };
  protected async onEditFilter(subscriber: AppletObjectFormSubscriber): Promise<void> {
    const canEdit = this.subscribers.can('edit');
    const isSaved = await this.dialogs.open<boolean, SubscriberRulesComponent>(
      SubscriberRulesComponent,
      (dialog) => dialog.begin(this.form(), subscriber, canEdit),
      'lg',
    );
    if (isSaved) this.subscribers.reload();
  }
}
