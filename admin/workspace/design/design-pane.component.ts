import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import type { Saving } from '@velko/core/panes/saved-form';
import { hasImages } from './waiting-design';

/** The pane of each tab. Whichever part is changed, a design can be saved only with all four images. */
@Component({
  selector: 'design-pane',
  imports: [SavePaneComponent, TranslatePipe],
  template: `
    <save-pane
      notice="design.component.html.You are missing permission to edit this design."
      [saving]="whole()"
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
  protected readonly isWhole = computed(() => this.hasImages() ?? hasImages(this.area.applet()));
  protected readonly whole = computed((): Saving => {
    const saving = this.saving();
    return { ...saving, canSave: computed(() => this.isWhole() && saving.canSave()) };
  });
}
