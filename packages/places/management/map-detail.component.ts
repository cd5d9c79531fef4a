import { Component, computed, inject } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { StoredFile } from '@velko/core/uploads/uploader';
import { renamingHint } from '@velko/core/widgets/renaming-hint';
import { AppletFileService } from '@velko/files/shared/applet-file.service';
import type { AppletFile } from '@velko/records/applet-file';
import { MapType } from '@velko/records/map';
import { PlaceService } from '../shared/place.service';
import { OpenMapComponent } from './open-map.component';

/** What a map is called, and the picture on which a drawing is made. */
@Component({
  selector: 'map-detail',
  imports: [FormField, FormFieldComponent, ImageUploadComponent, RecordDatesComponent, SavePaneComponent],
  template: `
    @let fields = form.fields;
    <save-pane
      notice="map-detail.component.html.You are missing permission to edit this map."
      [saving]="form"
      [canEdit]="area.hasPermission(open.isNew() ? 'create' : 'edit')"
    >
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
      <record-dates [created]="open.map().createdDate" />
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
  private readonly files = inject(AppletFileService);
  private readonly router = inject(Router);
  private readonly service = inject(PlaceService);
  protected readonly area = inject(AppletArea);
  protected readonly open = inject(OpenMapComponent);

  protected readonly isDrawing = computed(() => this.open.map().mapType === MapType.Drawing);
  protected readonly form = savedForm({
    record: () => this.open.mapGuid(),
    stored: () => {
      const { name, description, customMapFilePath } = this.open.map();
      return { name, description: description ?? '', customMapFilePath: customMapFilePath ?? null };
    },
    rules: (map) => {
      required(map.name);
      required(map.customMapFilePath, { when: () => this.isDrawing() });
    },
    // The lines are drawn on another screen, maybe by somebody else at this moment.
    refresh: this.open.refresh,
    save: async (values) => {
      const map = { ...this.open.map(), ...values };
      if (map.mapGuid) await this.service.putMap(map);
      this.open.take(map.mapGuid ? map : await this.service.postMap(map));
    },
    success: () => {
      if (this.isDrawing()) {
        return this.open.isNew()
          ? 'map-detail.component.ts.The drawing has been created'
          : 'map-detail.component.ts.The drawing has been saved';
      }
      return this.open.isNew()
        ? 'map-detail.component.ts.The map has been created'
        : 'map-detail.component.ts.The map has been saved';
    },
    saved: () => this.open.isNew() && this.onCreated(),
  });
  protected readonly nameHint = renamingHint(() => this.open.map().name, this.form.fields.name);
  /** The picture becomes one of the applet's files, apart from those that people keep there. */
  protected readonly storePicture = (file: StoredFile): Promise<StoredFile> =>
    this.files.postFile({ ...(file as AppletFile), appletId: this.area.applet().appletId, systemTags: 'maps' });

  private async onCreated(): Promise<void> {
    await this.router.navigateByUrl(`${this.area.url()}/${this.open.map().mapGuid}/places`, { replaceUrl: true });
  }
}
