import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { StoredFile } from '@velko/core/uploads/uploader';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { AppletFileService } from '@velko/files/shared/applet-file.service';
import type { AppletFile } from '@velko/records/applet-file';
import { MapType } from '@velko/records/map';
import { MapService } from '../shared/map.service';
import { OpenMapComponent } from './open-map.component';

/** What a map is called, and the picture on which a drawing is made. */
@Component({
  selector: 'map-detail',
  imports: [FormField, FormFieldComponent, ImageUploadComponent, RecordDatesComponent, SavePaneComponent],
  template: `
    @let fields = form.fields;
    <save-pane notice="map-detail.component.html.You are missing permission to edit this map." [saving]="form">
      <form-field isRequired label="map-detail.component.html.Name" [field]="fields.name" [hint]="nameHint()" />
      <form-field rows="3" label="map-detail.component.html.Description" [field]="fields.description" />
      @if (isDrawing()) {
        <form-field isRequired label="map-detail.component.html.Image" [field]="fields.customMapFilePath">
          <image-upload
            class="picture"
            api="backend"
            resource="api/appletfiles/upload"
            uploadText="map-detail.component.html.Choose image"
            accept=".jpg,.jpeg,.png,.gif"
            [maxMegabytes]="100"
            [store]="storePicture"
            [formField]="fields.customMapFilePath"
          />
        </form-field>
      }
      <record-dates [created]="map.record().createdDate" />
    </save-pane>
  `,
  styles: `
    .picture {
      display: block;
      max-width: 18.75rem;
    }
  `,
})
export class MapDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly files = inject(AppletFileService);
  private readonly service = inject(MapService);

  protected readonly map = inject(OpenMapComponent).map;
  protected readonly isDrawing = computed(() => this.map.record().mapType === MapType.Drawing);
  protected readonly form = recordForm(this.map, {
    stored: () => {
      const { name, description, customMapFilePath } = this.map.record();
      return { name, description: description ?? '', customMapFilePath: customMapFilePath ?? null };
    },
    rules: (map) => {
      required(map.name);
      required(map.customMapFilePath, { when: () => this.isDrawing() });
    },
    save: (values) => {
      const { appletGuid, mapId, mapGuid, mapType, polylines, systemTags } = this.map.record();
      return this.service.save({ appletGuid, mapId, mapGuid, mapType, polylines, systemTags, ...values });
    },
    created: () =>
      this.isDrawing()
        ? 'map-detail.component.ts.The drawing has been created'
        : 'map-detail.component.ts.The map has been created',
    saved: () =>
      this.isDrawing()
        ? 'map-detail.component.ts.The drawing has been saved'
        : 'map-detail.component.ts.The map has been saved',
    opensAt: ({ mapGuid }) => `${mapGuid}/places`,
  });
  protected readonly nameHint = renamingHint(() => this.map.record().name, this.form.fields.name);
  /** The picture becomes one of the applet's files, apart from those that people keep there. */
  protected readonly storePicture = (file: StoredFile): Promise<StoredFile> =>
    this.files.post({ ...(file as AppletFile), appletId: this.area.applet().appletId, systemTags: 'maps' });
}
