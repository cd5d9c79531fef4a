import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { AppletFileService } from '../shared/applet-file.service';
import { FileFieldsComponent } from '../shared/file-fields.component';
import { fileForm } from '../shared/file-form';
import { FilePreviewComponent } from '../shared/file-preview.component';

/** One file of an archive. */
@Component({
  selector: 'file-detail',
  imports: [
    FileFieldsComponent,
    FilePreviewComponent,
    LoadingStateComponent,
    OutsideLinkDirective,
    SavePaneComponent,
    TabFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './file-detail.component.html',
})
export class FileDetailComponent {
  private readonly fileService = inject(AppletFileService);
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly appletFileGuid = input.required<string>();
  readonly property = input.required<string>();

  protected readonly tabs = [
    { path: 'preview', name: 'file-detail.component.ts.Preview', icon: 'fa-picture-o' },
    { path: 'properties', name: 'file-detail.component.ts.Properties', icon: 'fa-bars' },
  ];
  protected readonly file = loaded(this.appletFileGuid, async (guid) => {
    const file = await this.fileService.get(guid);
    const scope = this.area.scope();
    const isHere = file?.appletId === this.area.applet().appletId && (!scope || file.systemTags === scope);
    return isHere ? file : null;
  });
  /** Their tags are offered. */
  protected readonly files = loaded(
    () => this.area.applet().appletGuid,
    (guid) => this.fileService.getFiles(guid, this.area.scope()),
    [],
  );
  protected readonly form = fileForm({
    record: () => `${this.appletFileGuid()}/${this.property()}`, // another tab gives up what was typed
    file: this.file.value,
    saved: (file) => this.file.value.set(file),
  });

  constructor() {
    breadCrumbs(() => (this.file.value() ? [{ name: this.file.value()!.fileName }] : []));
  }
}
