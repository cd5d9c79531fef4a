import { Component, inject } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import type { AppletSEO } from '@velko/records/applet';
import { singleRecord } from '../single-record';

/** What search engines are told of the applet. */
@Component({
  selector: 'seo',
  imports: [FormFieldComponent, LoadingStateComponent, SavePaneComponent, TabFrameComponent],
  templateUrl: './seo.component.html',
})
export class SeoComponent {
  protected readonly area = inject(AppletArea);

  protected readonly tabs: readonly Tab[] = [{ path: 'general', name: 'seo.component.ts.General', icon: 'fa-bars' }];
  protected readonly seo = singleRecord<AppletSEO>(
    () => ({ resource: 'api/appletseo', record: 'AppletSEO' }),
    this.area.applet,
  );
  protected readonly general = savedForm({
    record: () => this.area.applet().appletGuid,
    stored: () => ({ GoogleSiteVerificationCode: this.seo.value()?.googleSiteVerificationCode ?? '' }),
    save: ({ GoogleSiteVerificationCode: typed }) => {
      // Google gives the code in a whole tag to copy.
      const code = { GoogleSiteVerificationCode: /content="([^"]*)"/.exec(typed)?.[1] ?? typed };
      return this.seo.save(code, code);
    },
    success: 'seo.component.ts.The SEO has been saved',
  });
}
