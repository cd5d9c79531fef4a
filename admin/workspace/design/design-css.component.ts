import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { NgbPopover } from '@ng-bootstrap/ng-bootstrap/popover';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CodeControlComponent } from '@velko/core/forms/code-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { AppletWorkspace } from '../applet-workspace';
import { DesignPaneComponent } from './design-pane.component';
import { waitsForImages } from './waiting-design';

/** The applet's own style rules. They come after those of its template. */
@Component({
  selector: 'design-css',
  imports: [CodeControlComponent, DesignPaneComponent, FormField, FormFieldComponent, NgbPopover, TranslatePipe],
  template: `
    <design-pane [saving]="css">
      <button
        paneTools
        type="button"
        class="btn btn-link me-auto"
        placement="bottom-start"
        [ngbPopover]="help"
        [popoverTitle]="'design.component.html.Help' | translate"
      >
        <i class="fa fa-question-circle"></i>{{ 'design.component.html.Help' | translate }}
      </button>
      <form-field
        class="mw-100"
        label="design.component.html.Tip: Hit ctrl + space for help when coding"
        [field]="css.fields.css"
      >
        <code-control [formField]="css.fields.css" />
      </form-field>
    </design-pane>
    <ng-template #help>
      {{ 'design.component.html.HelpText' | translate }}
      <a target="_blank" rel="noopener" [href]="tutorial">{{ tutorial }}</a>
    </ng-template>
  `,
  styles: `
    /* Down to the window's end */
    code-control {
      --code-height: calc(100vh - 24rem);
    }
  `,
})
export class DesignCssComponent {
  private readonly area = inject(AppletArea);
  private readonly workspace = inject(AppletWorkspace);

  protected readonly tutorial = 'https://developer.mozilla.org/docs/Web/CSS';
  protected readonly css = savedForm({
    record: () => this.workspace.applet().appletGuid,
    stored: () => ({ css: this.workspace.applet().css ?? '' }),
    save: ({ css }) => this.workspace.save({ css }),
    success: 'design.component.ts.The design has been saved',
    keptBelow: () => (this.isWaiting() ? this.area.url() : undefined),
  });
  readonly isWaiting = waitsForImages(this.css.hasChanges);
}
