import type { AppletObject } from '@velko/records/applet-object';
import { environment } from '../settings';
import { widgets } from '../widgets';
import { firstAnswers } from './answers';
import { isPortal } from './asked-page';

/** Fetches the code that the first page needs while the program is still starting. */
export function fetchFirstCode(): void {
  if (isPortal(environment.appUrl)) return; // its start page is part of the program
  const answers = firstAnswers() as Promise<Partial<AppletObject> | null>[];
  if (answers.length) import('../shell/applet/applet.component').catch(() => undefined);
  for (const answer of answers) {
    const fetched = answer.then((record) =>
      record?.widgets?.map(({ widget }) => widgets[widget?.selector ?? '']?.renderer()),
    );
    fetched.then((codes) => Promise.all(codes ?? [])).catch(() => undefined); // whoever needs it asks again
  }
}
