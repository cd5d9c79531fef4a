import { DatePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { StoredFile } from '@velko/core/uploads/uploader';
import { AppletFileService } from '@velko/files/shared/applet-file.service';
import type { AppletFile } from '@velko/records/applet-file';
import type { Project } from '@velko/records/project';
import { ProjectService } from '../shared/project.service';
import { ProjectDetailComponent } from './project-detail.component';

/** What a project or a project type is called, how it looks in lists, and who may open it. */
@Component({
  selector: 'project-properties',
  imports: [
    CheckControlComponent,
    DatePipe,
    FormField,
    FormFieldComponent,
    IconPickerComponent,
    ImageUploadComponent,
    SavePaneComponent,
    TranslatePipe,
  ],
  templateUrl: './project-properties.component.html',
  styles: `
    .picture {
      display: block;
      max-width: 18.75rem;
    }
  `,
})
export class ProjectPropertiesComponent {
  private readonly area = inject(AppletArea);
  private readonly files = inject(AppletFileService);
  private readonly router = inject(Router);
  private readonly service = inject(ProjectService);
  protected readonly detail = inject(ProjectDetailComponent);

  protected readonly project = this.detail.project.record;
  private readonly isNew = this.detail.project.isNew;
  protected readonly canSave = computed(() => this.area.hasPermission(this.isNew() ? 'create' : 'edit'));
  protected readonly accessHint = computed(() =>
    this.project().isProjectType
      ? 'project-properties.component.html.Projects of this type begin like this'
      : 'project-properties.component.html.Without it only the project’s active members find it in the app',
  );

  protected readonly form = savedForm({
    record: this.detail.projectGuid,
    stored: () => {
      const { name, description, icon, imageFilePath, isPublic } = this.project();
      return {
        name,
        description: description ?? '',
        icon: icon as string | null,
        imageFilePath: imageFilePath ?? null,
        isPublic,
      };
    },
    rules: (project) => {
      required(project.name);
      required(project.icon);
    },
    save: async ({ icon, ...values }, changes) => {
      const { appletGuid, projectId, projectGuid, projectChildCategoryId, isProjectType } = this.project();
      const body = { appletGuid, projectId, projectChildCategoryId, isProjectType, icon: icon!, ...values };
      const saved = await (projectGuid
        ? this.service.putProject(projectGuid, changes)
        : this.service.postProject(body));
      // The answer lacks what the project holds.
      this.detail.project.value.update((project) => ({ ...(project as Project), ...saved }));
    },
    success: () =>
      this.isNew()
        ? 'project-properties.component.ts.The project has been created'
        : 'project-properties.component.ts.The project has been saved',
    saved: () => this.isNew() && this.onCreated(),
  });
  /** The picture becomes one of the applet's files, apart from those that people keep there. */
  protected readonly storePicture = (file: StoredFile): Promise<StoredFile> =>
    this.files.postFile({ ...(file as AppletFile), appletId: this.area.applet().appletId, systemTags: 'projects' });

  private async onCreated(): Promise<void> {
    const url = this.detail.project.url().replace(/create$/, this.project().projectGuid);
    await this.router.navigateByUrl(`${url}/properties`, { replaceUrl: true });
  }
}
