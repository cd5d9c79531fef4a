/*
 * Shows the message whose guid is in the address, or a loading state until it has been read.
 * Opening goes through the service's openMessage, which is also what gets the message stored as
 * read. The content is passed to the outsideText directive instead of being bound as HTML.
 */
import { Component, inject, input } from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { OutsideTextDirective } from '@velko/core/markup/outside-text.directive';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { SubscriptionMemberMessageService } from './subscription-member-message.service';

/** One message, to be read. */
@Component({
  selector: 'notification-detail',
  imports: [LoadingStateComponent, OutsideTextDirective],
  template: `
    @if (message.value(); as message) {
      <article>
        <h2>{{ message.subject }}</h2>
        <div class="content" [outsideText]="message.content"></div>
      </article>
    } @else {
      <loading-state text="notifications-list.component.html.Fetching notifications" [of]="message" />
    }
  `,
  styleUrl: './notification-detail.component.css',
})
export class NotificationDetailComponent {
  private readonly service = inject(SubscriptionMemberMessageService);
  /** From the address. */
  readonly subscriptionMemberMessageGuid = input.required<string>();
  /**
   * The input is passed as a signal, so another guid in the address opens another message.
   */
  protected readonly message = loaded(this.subscriptionMemberMessageGuid, (guid) => this.service.openMessage(guid));

  constructor() {
    // There is no crumb until the message has a value, because its subject is the name.
    breadCrumbs(() => (this.message.value() ? [{ name: this.message.value()!.subject }] : []));
  }
}
