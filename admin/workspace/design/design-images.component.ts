import { Component, computed, inject, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { savedForm } from '@velko/core/panes/saved-form';
import { ImageUploadComponent } from '@velko/core/uploads/image-upload.component';
import type { Applet } from '@velko/records/applet';
import { AppletWorkspace } from '../applet-workspace';
import { DesignPaneComponent } from './design-pane.component';

/** The applet's icon, logotype and cover images. */
@Component({
  selector: 'design-images',
  imports: [DesignPaneComponent, FormField, FormFieldComponent, ImageUploadComponent],
  templateUrl: './design-images.component.html',
  styleUrl: './design-images.component.css',
})
export class DesignImagesComponent {
  private readonly workspace = inject(AppletWorkspace);

  protected readonly images = savedForm({
    record: () => this.workspace.applet().appletGuid,
    stored: () => {
      const { icon, logotype, coverImageLandscape, coverImagePortrait } = this.workspace.applet();
      return {
        Icon: icon || null,
        Logotype: logotype || null,
        CoverImageLandscape: coverImageLandscape || null,
        CoverImagePortrait: coverImagePortrait || null,
      };
    },
    rules: (images) => {
      required(images.Icon);
      required(images.Logotype);
      required(images.CoverImageLandscape);
      required(images.CoverImagePortrait);
    },
    save: async (_all, { Logotype, ...images }) => {
      // New images have keys of their own, beside those of the stored ones.
      await this.workspace.save({ ...images, LogoType: Logotype } as Partial<Applet>);
      this.dt.set(Date.now());
    },
    success: 'design.component.ts.The design has been saved',
  });

  /** Follows each image's address: a stored file that kept its address is fetched again after a save. */
  private readonly dt = signal(Date.now());
  protected readonly pictures = computed(() => {
    const { icon, logotype, coverImageLandscapeThumbnail, coverImagePortraitThumbnail } = this.workspace.applet();
    const newest = (address: string | null | undefined) => (address ? `${address}?${this.dt()}` : null);
    return {
      icon: newest(icon),
      logotype: newest(logotype),
      landscape: newest(coverImageLandscapeThumbnail),
      portrait: newest(coverImagePortraitThumbnail),
    };
  });
  /** Visitors see the logotype on this colour. */
  protected readonly logotypeGround = computed(() => this.workspace.applet().secondaryColor || null);
  /** A file that was uploaded by mistake can be taken away again; a stored icon can only be replaced. */
  protected readonly canClearIcon = computed(() => {
    return this.images.fields.Icon().value() !== (this.workspace.applet().icon || null);
  });
}
