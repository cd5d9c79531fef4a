import type { Resource } from '../engine/resource.ts';
import { applets } from './applets.ts';
import { calendars } from '../plugins/calendar/calendars.ts';
import { content } from './content.ts';
import { devices } from './devices.ts';
import { files } from '../plugins/files/files.ts';
import { forms } from '../plugins/forms/forms.ts';
import { links } from './links.ts';
import { menus } from './menus.ts';
import { objects } from './objects.ts';
import { administration } from './administration.ts';
import { appletUsers } from './applet-users.ts';
import { people } from './people.ts';
import { promotion } from './promotion.ts';
import { publishing } from './publishing.ts';
import { subscriptions } from './subscriptions.ts';

/** The backend API's resources, by the name that stands in their addresses. */
export const backend: Readonly<Record<string, Resource>> = {
  ...people,
  ...subscriptions,
  ...administration,
  ...appletUsers,
  ...applets,
  ...objects,
  ...links,
  ...menus,
  ...publishing,
  ...promotion,
  ...content,
  ...devices,
  ...calendars,
  ...files,
  ...forms,
};
