import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { SaveObstacleComponent } from './save-obstacle.component';
import type { Saving } from './saved-form';

/**
 * A form on its white card, and above it the row with its Save button. Whoever lacks the right to edit reads it.
 * Further tools for the row are given with the attribute `paneTools`.
 */
@Component({
  selector: 'save-pane',
  imports: [SaveObstacleComponent, TranslatePipe],
  template: `
    <form novalidate (submit)="$event.preventDefault(); saving().save()">
      <div class="pane-head">
        <ng-content select="[paneTools]" />
        @if (!canEdit() && notice()) {
          <span class="notice"><i class="fa fa-lock"></i>{{ notice() | translate }}</span>
        }
        @if (canEdit()) {
          <save-obstacle [saving]="saving()" />
        }
        <button class="btn btn-primary" [disabled]="!canEdit() || !saving().canSave()">
          {{ 'save-pane.component.html.Save' | translate }}
          @if (saving().isSaving()) {
            <i class="fa fa-spinner fa-spin"></i>
          }
        </button>
      </div>
      <div class="pane">
        <div
          class="pane-body"
          [class.read-only]="!canEdit()"
          [attr.readonly]="canEdit() ? null : true"
          [attr.inert]="canEdit() ? null : ''"
        >
          <ng-content />
        </div>
      </div>
    </form>
  `,
})
export class SavePaneComponent {
  readonly saving = input.required<Saving>();
  readonly canEdit = input(true);
  /** Names the missing right, where the screen doesn't do it elsewhere: a translation key. */
  readonly notice = input('');

  constructor() {
    inject(KitStyles);
  }
}
