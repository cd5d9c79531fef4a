import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DownloadFileService } from '@velko/core/files/download-file.service';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { opened } from '@velko/core/panes/opened';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import type { Saving } from '@velko/core/panes/saved-form';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { FormContentDetailComponent, type FormEntry, type ReadEntry } from '../shared/form-content-detail.component';
import { FormContentService } from '../shared/form-content.service';
import { FormsService } from '../shared/forms.service';
import { ownForm } from '../shared/own-form';
import { ForwardEntryComponent } from './forward-entry.component';

const PDF = 'application/pdf';

/** One entry: to be read, corrected, forwarded and printed, or made anew. */
@Component({
  selector: 'form-content',
  imports: [
    DatePipe,
    FormContentDetailComponent,
    ForwardEntryComponent,
    LoadingStateComponent,
    SavePaneComponent,
    TabFrameComponent,
    TranslatePipe,
  ],
  templateUrl: './form-content.component.html',
})
export class FormContentComponent {
  private readonly files = inject(DownloadFileService);
  private readonly notifications = inject(NotificationService);
  private readonly forms = inject(FormsService);
  private readonly service = inject(FormContentService);
  private readonly toList = backToList();
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly formGuid = input.required<string>();
  /** "create" for a new entry. */
  readonly formContentGuid = input.required<string>();
  /** The open tab. */
  readonly property = input.required<string>();

  private readonly listUrl = computed(() => `${this.area.url()}/${this.formGuid()}/content`);
  protected readonly content = opened({ url: this.listUrl, get: (guid) => this.read(guid) }, this.formContentGuid, () =>
    this.begin(),
  );
  protected readonly tabs = [
    { path: 'edit', name: 'form-content.component.ts.Edit', icon: 'fa-edit' },
    { path: 'properties', name: 'form-content.component.ts.Properties', icon: 'fa-bars' },
  ];
  protected readonly readAgain: ReadEntry = (guid) => this.service.get(guid);
  protected readonly canEdit = computed(() => this.area.hasPermission(this.content.isNew() ? 'create' : 'edit'));

  private readonly detail = viewChild(FormContentDetailComponent);
  protected readonly saving: Saving = {
    canSave: computed(() => !!this.detail()?.hasChanges() && !!this.detail()?.canSave()),
    isSaving: computed(() => !!this.detail()?.isSaving()),
    hasChanges: computed(() => !!this.detail()?.hasChanges()),
    isValid: computed(() => this.detail()?.isValid() ?? true),
    save: () => this.save(),
    showErrors: () => this.detail()?.showErrors(),
  };

  constructor() {
    unsavedWork({ ...this.saving, keptBelow: this.content.url });
    breadCrumbs(() => {
      const content = this.content.value();
      if (!content) return [];
      return [
        { name: content.form.name },
        { name: 'form-content.component.ts.Content', url: this.listUrl() },
        { name: `${content.appletObjectFormContentId ?? 'form-content.component.ts.New form content'}` },
      ];
    });
  }

  protected async onDownload({ appletObjectFormContentId }: FormEntry): Promise<void> {
    const reading = this.service.getContentPdf(this.formContentGuid());
    await this.notifications.report(
      reading.then((document) => this.files.download(document, `${appletObjectFormContentId}.pdf`, PDF)),
    );
  }
  /** The document is asked for with the member's token, which no bare link carries. */
  protected async onPrint(): Promise<void> {
    const page = open('', '_blank'); // now: a later one would be held for a pop-up
    const reading = this.service.getContentPdf(this.formContentGuid());
    if (!(await this.notifications.report(reading))) page?.close();
    else if (page) page.location = URL.createObjectURL(new Blob([await reading], { type: PDF }));
  }

  private async begin(): Promise<FormEntry> {
    return { form: ownForm(await this.forms.get(this.formGuid()), this.area) };
  }
  private async read(guid: string): Promise<FormEntry> {
    const content = await this.service.get(guid);
    return { ...content, form: ownForm(content.form, this.area) };
  }
  private async save(): Promise<void> {
    const wasNew = this.content.isNew();
    if (!(await this.detail()?.save())) return;
    if (wasNew && this.detail()) await this.toList(this.listUrl());
    this.notifications.toastrSuccess('form-content.component.ts.The form content has been saved');
  }
}
