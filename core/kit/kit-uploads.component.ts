import { Component, inject, signal } from '@angular/core';
import { ENVIRONMENT } from '../environment/environment';
import { FormFieldComponent } from '../forms/form-field.component';
import { ImageUploadComponent } from '../uploads/image-upload.component';
import type { StoredFile } from '../uploads/uploader';
import { UploadZoneComponent } from '../uploads/upload-zone.component';

@Component({
  selector: 'kit-uploads',
  imports: [FormFieldComponent, ImageUploadComponent, UploadZoneComponent],
  templateUrl: './kit-uploads.component.html',
  styles: `
    .pictures {
      display: grid;
      align-items: start;
      gap: var(--v-5);
      grid-template-columns: repeat(auto-fit, minmax(12rem, 1fr));
    }
  `,
})
export class KitUploadsComponent {
  private readonly pictures = `${inject(ENVIRONMENT).apiEndpoint}pictures/`;
  protected readonly icon = signal<string | null>(`${this.pictures}cafe-icon.svg`);
  protected readonly logotype = signal<string | null>(`${this.pictures}cafe-logotype-dark.svg`);
  protected readonly cover = signal<string | null>(`${this.pictures}cafe-cover-landscape.svg`);
  protected readonly none = signal<string | null>(null);
  protected readonly stored = signal<readonly StoredFile[]>([]);

  protected onUploaded(file: StoredFile): void {
    this.stored.update((files) => [...files, file]);
  }
}
