import type { Applet } from '@velko/records/applet';
import type { AppletObjectForm } from '@velko/records/form';

/** A form is found under its own applet only: the rights on that one are asked. */
export function ownForm<T extends AppletObjectForm>(form: T | null | undefined, { appletId }: Applet): T {
  if (form?.appletId !== appletId) throw new Error('form-detail.component.ts.There is no such form');
  return form;
}
