import { inject, Injectable } from '@angular/core';
import type { LayoutTemplateSettings } from '@velko/records/layout-template';
import { AppGlobals } from '@velko/viewer/session/app-globals';

/** Which parts of the frame show: what the applet's layout template switches on, and everything without an applet. */
@Injectable({ providedIn: 'root' })
export class FrameParts {
  private readonly globals = inject(AppGlobals);
  readonly applet = this.globals.applet.asReadonly();

  shows(part: keyof LayoutTemplateSettings): boolean {
    return !this.applet() || this.globals.getAppletLayoutTemplate()?.settings[part] === true;
  }
}
