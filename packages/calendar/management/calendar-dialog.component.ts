/*
 * Lets a user make a calendar or change one, and on another tab choose which members subscribe to
 * it. The opener calls `begin`, which fills two signals; the form, the edit right, the name hint
 * and the subscriber list are read from them. A save sends the form's values with the calendar's
 * ids, puts the merged answer in the calendar signal and then calls the opener's `stored`. From
 * then on the dialog edits the calendar it has just made.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import type { AppletArea } from '@velko/core/applets/applet-area';
import { AuthService } from '@velko/core/auth/auth.service';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import type { Candidate } from '@velko/core/lists/add-menu.component';
import { loaded } from '@velko/core/lists/loaded';
import { savedForm } from '@velko/core/panes/saved-form';
import { type Member, MembersPanelComponent } from '@velko/core/people/members-panel.component';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import type { AppletCalendar } from '@velko/records/applet-calendar';
import { CalendarSubscriberService } from '../shared/calendar-subscriber.service';
import { CalendarService } from '../shared/calendar.service';

interface Opened {
  readonly area: AppletArea;
  /** Without one it makes a new one. */
  readonly calendar?: AppletCalendar;
  /** Takes the calendar after each save; the first one makes it. */
  readonly stored: (calendar: AppletCalendar, isNew: boolean) => void;
}

/** What a calendar is like, and which members are told of its events. */
@Component({
  selector: 'calendar-dialog',
  imports: [
    ColorControlComponent,
    DialogFrameComponent,
    FormField,
    FormFieldComponent,
    MembersPanelComponent,
    TranslatePipe,
  ],
  templateUrl: './calendar-dialog.component.html',
})
export class CalendarDialogComponent {
  private readonly auth = inject(AuthService);
  private readonly service = inject(CalendarService);
  private readonly subscriberService = inject(CalendarSubscriberService);
  private readonly subscriptionMembers = inject(SubscriptionMemberService);

  private readonly opened = signal<Opened | undefined>(undefined);
  protected readonly calendar = signal<AppletCalendar | undefined>(undefined);
  /**
   * Making needs the 'create' right and changing needs 'edit', so the answer can change after a
   * first save. It is false until `begin` has run.
   */
  protected readonly canEdit = computed(() => !!this.opened()?.area.hasPermission(this.calendar() ? 'edit' : 'create'));
  protected readonly tab = signal<'properties' | 'notifications'>('properties');

  protected readonly form = savedForm({
    record: () => 'calendar',
    refresh: async () => {
      // A calendar that is not stored yet has no guid, so there is nothing to read again and the
      // signal stays as it is.
      const { appletCalendarGuid: guid } = this.calendar() ?? {};
      if (guid) this.calendar.set(await this.service.get(guid));
    },
    stored: () => {
      // These defaults fill the form for a new calendar. A default in destructuring replaces
      // undefined but not null, which is why the description gets its own `??` below.
      const { name = '', description, color = '#fc0d1b' } = this.calendar() ?? {};
      return { name, description: description ?? '', color };
    },
    rules: (calendar) => {
      required(calendar.name);
      required(calendar.color);
    },
    save: async (values) => {
      // Relies on `begin` having run; without it this line throws.
      const { area, stored } = this.opened()!;
      const { appletId } = area.applet();
      // Read before the signal is set below: whether it was missing here tells `stored` that the
      // calendar is new.
      const calendar = this.calendar();
      // A new calendar goes out with id 0, no guid and the area's scope as its tags. An existing
      // one keeps its own tags, whatever area it is opened from.
      const { appletCalendarId = 0, appletCalendarGuid, systemTags = area.scope() } = calendar ?? {};
      const ids = { appletId, appletCalendarId, appletCalendarGuid, systemTags };
      // The order matters: fields in the answer win, and those it lacks are kept from the calendar
      // as it was.
      const saved = { ...calendar, ...(await this.service.save({ ...ids, ...values })) } as AppletCalendar;
      this.calendar.set(saved);
      stored(saved, !calendar);
    },
    success: () =>
      this.calendar()
        ? 'calendar.component.ts.The calendar has been saved'
        : 'calendar.component.ts.The calendar has been created',
  });

  protected readonly nameHint = renamingHint(() => this.calendar()?.name, this.form.fields.name);

  protected readonly texts = {
    add: 'calendar.component.html.Add member',
    nobody: 'calendar.component.html.No members to add',
    fetching: 'calendar.component.html.Fetching subscribers',
    empty: 'calendar.component.html.No subscribers found',
    added: 'calendar.component.ts.The member has been added',
    removed: 'calendar.component.ts.The subscriber has been removed',
  };
  /**
   * Keyed by the guid, which is undefined until the calendar is stored. The second argument names
   * the path from which `rows` takes the user.
   */
  protected readonly subscribers = loaded(
    () => this.calendar()?.appletCalendarGuid,
    (guid) => this.subscriberService.getAll(guid, 'SubscriptionMember,SubscriptionMember.User'),
    [],
  );
  private readonly members = loaded(
    () => this.auth.user()?.subscriptionMember?.subscription?.subscriptionGuid,
    (guid) => this.subscriptionMembers.getAll(guid, 'User'),
    [],
  );
  /**
   * Two ids travel along: `id` is the guid of the subscription, which `remove` needs, and
   * `candidateId` is the member's id, comparable with the ids in `candidates`. Guid 'r1' for
   * member 1 gives id 'r1' and candidateId 1.
   */
  protected readonly rows = computed<readonly Member[]>(() =>
    this.subscribers.value().map((subscriber) => {
      const { appletCalendarSubscriberGuid: id, subscriptionMemberId: candidateId, createdDate } = subscriber;
      const { name = '', picture, email } = subscriber.subscriptionMember?.user ?? {};
      return { id, candidateId, name, picture, email, createdDate };
    }),
  );
  /**
   * Members who already subscribe are in here too; nothing is filtered at this point.
   */
  protected readonly candidates = computed(() =>
    this.members
      .value()
      .map(({ subscriptionMemberId: id, user }) => ({ id, name: user?.name ?? '', picture: user?.picture })),
  );
  /**
   * Needs a stored calendar, because its numeric id is posted.
   */
  protected readonly add = ({ id }: Candidate) =>
    this.subscriberService.post({
      appletCalendarId: this.calendar()!.appletCalendarId,
      subscriptionMemberId: Number(id),
    });
  protected readonly remove = ({ id }: Member) =>
    this.subscriberService.delete({ appletCalendarSubscriberGuid: String(id) });

  /**
   * The calendar gets a signal of its own because saves replace it, while `opened` keeps what the
   * caller handed over.
   */
  begin(opened: Opened): void {
    this.opened.set(opened);
    this.calendar.set(opened.calendar);
  }
}
