import { Component, signal } from '@angular/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import type { LayoutTemplate } from '@velko/records/layout-template';

/** A layout template in a size at which one can see it. */
@Component({
  selector: 'layout-template-detail',
  imports: [DialogFrameComponent],
  template: `
    @if (layoutTemplate(); as template) {
      <dialog-frame [title]="template.name ?? ''">
        @if (template.preview) {
          <img class="w-100" alt="" [src]="template.preview" />
        }
      </dialog-frame>
    }
  `,
})
export class LayoutTemplateDetailComponent {
  readonly layoutTemplate = signal<LayoutTemplate | undefined>(undefined);
}
