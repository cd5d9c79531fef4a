import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import type { Saving } from '@velko/core/panes/saved-form';

/** The pane of each tab. Whichever part is changed, a design can be saved only with all four images. */
@Component({
  selector: 'design-pane',
  imports: [SavePaneComponent, TranslatePipe],
  template: `
    <save-pane
      notice="design.component.html.You are missing permission to edit this design."
      [saving]="whole"
      [canEdit]="canEdit()"
    >
      <ng-content select="[paneTools]" ngProjectAs="[paneTools]" />
      @if (canEdit() && !isWhole()) {
        <span paneTools class="notice">
          <i class="fa fa-picture-o"></i>
          {{ 'design.component.html.All four images are needed before you can save' | translate }}
        </span>
      }
      <ng-content />
    </save-pane>
  `,
})
export class DesignPaneComponent {
  private readonly area = inject(AppletArea);

  readonly saving = input.required<Saving>();
  /** Given by the tab that changes them; otherwise the stored ones count. */
  readonly hasImages = input<boolean>();

  protected readonly canEdit = computed(() => this.area.hasPermission('edit'));
  protected readonly isWhole = computed(() => {
    const { icon, logotype, coverImageLandscape, coverImagePortrait } = this.area.applet();
    return this.hasImages() ?? !!(icon && logotype && coverImageLandscape && coverImagePortrait);
  });
  protected readonly whole: Saving = {
    canSave: computed(() => this.isWhole() && this.saving().canSave()),
    isSaving: computed(() => this.saving().isSaving()),
    save: () => this.saving().save(),
  };
}
