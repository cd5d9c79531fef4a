import { inject, type Signal } from '@angular/core';
import { AuthService } from '@velko/core/auth/auth.service';
import { loaded } from '@velko/core/lists/loaded';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { Applet } from '@velko/records/applet';
import type { AppletCalendar } from '@velko/records/applet-calendar';
import type { SubscriptionMember } from '@velko/records/user';
import { CalendarSubscriberService } from '../shared/calendar-subscriber.service';

interface OwnSubscriptions {
  /** Only members can subscribe. */
  readonly member: Signal<SubscriptionMember | undefined>;
  isSubscribed(calendar: AppletCalendar): boolean;
  toggle(calendar: AppletCalendar): Promise<void>;
}

/** Which of the calendars the signed-in person is told of. Without an applet nothing is asked. */
export function ownSubscriptions(
  applet: () => Applet | undefined,
  calendars: () => readonly AppletCalendar[],
): OwnSubscriptions {
  const auth = inject(AuthService);
  const notifications = inject(NotificationService);
  const service = inject(CalendarSubscriberService);
  const members = inject(SubscriptionMemberService);

  const member = loaded(
    () => (auth.user() ? applet()?.subscriptionId : undefined),
    (subscriptionId) => members.getOwnMember(subscriptionId),
  ).value;
  const rows = loaded(
    () => (member() && calendars().length ? calendars() : undefined),
    async (all) => (await Promise.all(all.map(({ appletCalendarGuid }) => service.getAll(appletCalendarGuid)))).flat(),
    [],
  );
  const rowOf = ({ appletCalendarId }: AppletCalendar) =>
    rows
      .value()
      .find(
        (row) =>
          row.appletCalendarId === appletCalendarId && row.subscriptionMemberId === member()?.subscriptionMemberId,
      );

  async function toggle(calendar: AppletCalendar): Promise<void> {
    const row = rowOf(calendar);
    const { appletCalendarId } = calendar;
    const { subscriptionMemberId } = member()!;
    const isDone = row
      ? await notifications.report(
          service.delete(row),
          'calendar-widget.component.ts.You no longer subscribe to the calendar',
        )
      : await notifications.report(
          service.post({ appletCalendarId, subscriptionMemberId }),
          'calendar-widget.component.ts.You subscribe to the calendar',
        );
    if (isDone) rows.reload();
  }
  return { member, isSubscribed: (calendar) => !!rowOf(calendar), toggle };
}
