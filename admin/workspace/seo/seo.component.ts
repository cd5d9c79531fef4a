import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { type Tab, TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { SeoService } from './seo.service';

/** What search engines are told of the applet. */
@Component({
  selector: 'seo',
  imports: [FormField, FormFieldComponent, LoadingStateComponent, SavePaneComponent, TabFrameComponent, TranslatePipe],
  templateUrl: './seo.component.html',
})
export class SeoComponent {
  private readonly seoService = inject(SeoService);
  protected readonly area = inject(AppletArea);

  protected readonly tabs: readonly Tab[] = [{ path: 'general', name: 'seo.component.ts.General', icon: 'fa-bars' }];
  /** Null while the applet has none. */
  protected readonly seo = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.seoService.getAppletSEO(guid),
  );
  protected readonly general = savedForm({
    record: () => this.area.applet().appletGuid,
    stored: () => ({ GoogleSiteVerificationCode: this.seo.value()?.googleSiteVerificationCode ?? '' }),
    save: async (values) => {
      const stored = await this.seoService.saveAppletSEO(this.area.applet(), this.seo.value(), values);
      if (stored.appletId === this.area.applet().appletId) this.seo.value.set(stored);
    },
    success: 'seo.component.ts.The SEO has been saved',
  });
}
