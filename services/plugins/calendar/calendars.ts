import type { Records } from '../../engine/records.ts';
import { type Call, many, one, Refusal, requirePeriod, type Resource, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { freeName } from '../../backend/free-name.ts';
import { memberOf } from '../../backend/members.ts';
import { inScope, isNamedOnPage, meantBy, projectOf, requireRecordRight } from '../../backend/project-scope.ts';
import { appletOf, asPart, insidePlugin } from '../../backend/rights.ts';

type Guard = NonNullable<Resource['guard']>;

/** Names may hold commas themselves: each is encoded, and the commas between them are not. */
function namesIn({ search = '' }: Call): string[] {
  const [, names = ''] = /(?:^|&)calendarNames=([^&]*)/i.exec(search) ?? [];
  return names.split(',').filter(Boolean).map(decodeURIComponent);
}

const ofCalendars: Guard = (right, calendar, call) => {
  const { api } = call;
  const applet = api.get('applets', calendar['appletId']);
  const all = () => api.where('appletcalendars', 'appletId', calendar['appletId']);
  const isOnPage = () => isNamedOnPage(calendar, all(), applet, api, 'calendarNames', 'calendar-widget');
  requireRecordRight(right, calendar, applet, call, ['calendar'], isOnPage);
};
/** A calendar of the same applet with the same events, to which nobody subscribes yet. */
export function copyCalendar(calendar: Json, changes: Json, api: Records): Json {
  const copy = api.copy('appletcalendars', calendar, changes);
  for (const event of api.ownedBy('appletcalendars', calendar, 'appletcalendarevents')) {
    api.copy('appletcalendarevents', event, { appletCalendarId: copy['appletCalendarId'] });
  }
  return copy;
}

/** Who subscribes is a matter for those with a right on the calendars, and for each member where it is their own row. */
const ofSubscribers: Guard = (right, subscriber, call, name) => {
  signedIn(call);
  const { subscriptionMemberId } = subscriber;
  if (right === 'read' && subscriptionMemberId === undefined) return; // the list, of which each row is judged alone
  const member = memberOf(appletOf(name, subscriber, call)?.['subscriptionId'], call);
  const isOwn = member && member['subscriptionMemberId'] === subscriptionMemberId;
  const calendar = call.api.get('appletcalendars', subscriber['appletCalendarId']) ?? {};
  if (isOwn) {
    if (right === 'create') call.api.requireRead('appletcalendars', calendar, call); // or letters would tell its events
    return;
  }
  const plugins = projectOf(calendar, call.api) ? ['calendar', 'projects'] : ['calendar'];
  asPart(insidePlugin(...plugins))(right, subscriber, call, name);
};

/** The programs send the text of the chosen option. */
const numberOf = (minutes: unknown) => (minutes === undefined || minutes === null ? minutes : Number(minutes));

export const calendars: Record<string, Resource> = {
  appletcalendars: {
    record: 'AppletCalendar',
    parent: 'applets',
    isPublic: true,
    relations: { events: many('appletcalendarevents'), subscribers: many('appletcalendarsubscribers') },
    guard: ofCalendars,
    select(all, call) {
      const names = namesIn(call);
      if (!call.query['systemTags'] && names.length) {
        const meant = new Set(names.flatMap((name) => meantBy(name, all, call.api)));
        return all.filter((calendar) => meant.has(calendar));
      }
      const calendars = inScope('appletcalendars', all, call);
      return names.length ? calendars.filter((calendar) => names.includes(String(calendar['name']))) : calendars;
    },
    // A calendar stays in its applet, whatever the body says.
    prepare: (calendar, _call, before) => (before ? { ...calendar, appletId: before['appletId'] } : calendar),
    actions: {
      'GET copy': (call) => {
        const { api } = call;
        const calendar = api.find('appletcalendars', call.args[0] ?? '', call);
        ofCalendars('create', calendar, call, 'appletcalendars');
        const others = api.where('appletcalendars', 'appletId', calendar['appletId']);
        return copyCalendar(calendar, { name: freeName(calendar, others) }, api);
      },
    },
  },

  appletcalendarevents: {
    record: 'AppletCalendarEvent',
    parent: 'appletcalendars',
    isPublic: true,
    relations: { calendar: one('appletcalendars') },
    prepare(event, _call, before) {
      const { title, startDate, endDate }: Json = { ...before, ...event };
      if (!title || [startDate, endDate].some((date) => Number.isNaN(Date.parse(String(date))))) {
        throw new Refusal(400, 'An event needs a title, a start and an end');
      }
      requirePeriod(event, before);
      return { ...event, notificationTime: numberOf(event['notificationTime']) };
    },
  },

  appletcalendarsubscribers: {
    record: 'AppletCalendarSubscriber',
    parent: 'appletcalendars',
    relations: { subscriptionMember: one('subscriptionmembers') },
    guard: ofSubscribers,
    prepare(subscriber, call, before) {
      const whole: Json = { ...before, ...subscriber };
      const member = call.api.get('subscriptionmembers', whole['subscriptionMemberId']);
      const applet = appletOf('appletcalendarsubscribers', whole, call);
      if (member?.['subscriptionId'] !== applet?.['subscriptionId'])
        throw new Refusal(400, 'This is no member of yours');
      return subscriber;
    },
    isSame: ({ appletCalendarId, subscriptionMemberId }, { api }) =>
      api
        .where('appletcalendarsubscribers', 'appletCalendarId', appletCalendarId)
        .find((other) => other['subscriptionMemberId'] === subscriptionMemberId),
  },
};
