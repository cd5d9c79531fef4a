import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { AppletWorkspace } from '../applet-workspace';
import { DesignPaneComponent } from './design-pane.component';
import { waitsForImages } from './waiting-design';

/** The applet's colours: in pairs, as they are used, beside a small phone that is drawn in them. */
@Component({
  selector: 'design-colors',
  imports: [ColorControlComponent, DesignPaneComponent, FormField, FormFieldComponent],
  templateUrl: './design-colors.component.html',
  styleUrl: './design-colors.component.css',
})
export class DesignColorsComponent {
  private readonly area = inject(AppletArea);
  private readonly workspace = inject(AppletWorkspace);

  protected readonly colors = savedForm({
    record: () => this.workspace.applet().appletGuid,
    stored: () => {
      const applet = this.workspace.applet();
      return {
        primaryColor: applet.primaryColor ?? '',
        primaryTextColor: applet.primaryTextColor ?? '',
        secondaryColor: applet.secondaryColor ?? '',
        secondaryTextColor: applet.secondaryTextColor ?? '',
        linkColor: applet.linkColor ?? '',
        linkTextColor: applet.linkTextColor ?? '',
      };
    },
    save: (_all, colors) => this.workspace.save(colors),
    success: 'design.component.ts.The design has been saved',
    keptBelow: () => (this.isWaiting() ? this.area.url() : undefined),
  });
  readonly isWaiting = waitsForImages(this.colors.hasChanges);
  protected readonly fields = this.colors.fields;
}
