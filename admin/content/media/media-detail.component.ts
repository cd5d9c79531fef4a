import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { AppletFileService } from './applet-file.service';
import { MediaFieldsComponent } from './media-fields.component';
import { mediaForm } from './media-form';
import { MediaPreviewComponent } from './media-preview.component';

/** One file of the library. */
@Component({
  selector: 'media-detail',
  imports: [
    LoadingStateComponent,
    MediaFieldsComponent,
    MediaPreviewComponent,
    OutsideLinkDirective,
    SavePaneComponent,
    TabFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './media-detail.component.html',
})
export class MediaDetailComponent {
  private readonly fileService = inject(AppletFileService);
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly appletFileGuid = input.required<string>();
  readonly property = input.required<string>();

  protected readonly tabs = [
    { path: 'preview', name: 'media-detail.component.ts.Preview', icon: 'fa-picture-o' },
    { path: 'properties', name: 'media-detail.component.ts.Properties', icon: 'fa-bars' },
  ];
  protected readonly files = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.fileService.getFiles(guid),
  );
  protected readonly file = computed(() =>
    this.files.value()?.find(({ appletFileGuid }) => appletFileGuid === this.appletFileGuid()),
  );
  protected readonly form = mediaForm({
    record: () => `${this.appletFileGuid()}/${this.property()}`, // another tab gives up what was typed
    file: this.file,
    saved: (file) =>
      this.files.value.update((files) =>
        files?.map((each) => (each.appletFileGuid === file.appletFileGuid ? file : each)),
      ),
  });

  constructor() {
    breadCrumbs(() => (this.file() ? [{ name: this.file()!.fileName }] : []));
  }
}
