import { DatePipe } from '@angular/common';
import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { IconPickerComponent } from '@velko/core/forms/icon-picker.component';
import { required } from '@velko/core/forms/required';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { StoredFile } from '@velko/core/uploads/uploader';
import { AppletFileService } from '@velko/files/shared/applet-file.service';
import type { AppletFile } from '@velko/records/applet-file';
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
  private readonly service = inject(ProjectService);
  protected readonly detail = inject(ProjectDetailComponent);

  protected readonly project = this.detail.project.record;
  protected readonly accessHint = computed(() =>
    this.project().isProjectType
      ? 'project-properties.component.html.Projects of this type begin like this'
      : 'project-properties.component.html.Without it only the project’s active members find it in the app',
  );

  protected readonly form = recordForm(this.detail.project, {
    sendsChangesOnly: true,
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
    save: (values, changes) => this.service.save({ ...this.project(), ...values }, changes),
    created: 'project-properties.component.ts.The project has been created',
    saved: 'project-properties.component.ts.The project has been saved',
    opensAt: ({ projectGuid }) => `${projectGuid}/properties`,
  });
  /** The picture becomes one of the applet's files, apart from those that people keep there. */
  protected readonly storePicture = (file: StoredFile): Promise<StoredFile> =>
    this.files.post({ ...(file as AppletFile), appletId: this.area.applet().appletId, systemTags: 'projects' });
}
