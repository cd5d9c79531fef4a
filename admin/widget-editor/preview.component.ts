import { Component, computed, input } from '@angular/core';
import { ApiService } from '@velko/core/api/api.service';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import type { Applet } from '@velko/records/applet';
import type { AppletObject } from '@velko/records/applet-object';
import { AppletObjectDetailComponent } from '@velko/viewer/object/applet-object-detail.component';
import { colorVariables } from '@velko/viewer/styles/applet-look';
import { PreviewApi } from './preview-api';

export type PreviewMode = 'desktop' | 'mobile';

/** Shows an object as it is stored: over the whole width, or on the screen of a phone. */
@Component({
  selector: 'preview',
  imports: [AppletObjectDetailComponent, LoadingStateComponent],
  template: `
    <div [class.phone]="previewMode() === 'mobile'">
      <div class="screen" [style]="colors()">
        <div class="scroller">
          @if (view.isLoading() || view.hasFailed()) {
            <loading-state text="object-detail.component.html.Fetching object" [of]="view" />
          }
          <applet-object-detail
            #view
            [applet]="applet()"
            [objectUrl]="object().url"
            [appletObjectGuid]="object().appletObjectGuid"
          />
        </div>
      </div>
    </div>
  `,
  styleUrl: './preview.component.css',
  providers: [{ provide: ApiService, useClass: PreviewApi }],
})
export class PreviewComponent {
  readonly applet = input.required<Applet>();
  readonly object = input.required<AppletObject>();
  readonly previewMode = input<PreviewMode>('desktop');

  protected readonly colors = computed(() => colorVariables(this.applet()));
}
