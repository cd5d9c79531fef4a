import type { AppletArea } from '@velko/core/applets/applet-area';
import type { AppletObjectForm } from '@velko/records/form';

/** A form is found where it stands only, in its applet or project: the rights on that place are asked. */
export function ownForm<T extends AppletObjectForm>(form: T | null | undefined, area: AppletArea): T {
  const scope = area.scope();
  if (form?.appletId !== area.applet().appletId || (scope && form.systemTags !== scope)) {
    throw new Error('forms-widget.component.ts.There is no such form');
  }
  return form;
}
