import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { SaveObstacleComponent } from './save-obstacle.component';
import type { Saving } from './saved-form';
import { UnsavedWorkService } from './unsaved-work.service';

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
        @if (!mayEdit() && notice()) {
          <span class="notice"><i class="fa fa-lock"></i>{{ notice() | translate }}</span>
        }
        @if (mayEdit()) {
          <save-obstacle [saving]="saving()" />
        }
        <button class="btn btn-primary" [disabled]="!mayEdit() || !saving().canSave()">
          {{ saveText() | translate }}
          @if (saving().isSaving() || isUploading()) {
            <i class="fa fa-spinner fa-spin"></i>
          }
        </button>
      </div>
      <div [class.pane]="!isBare()">
        <div
          [class.pane-body]="!isBare()"
          [class.read-only]="isLocked()"
          [attr.readonly]="isLocked() ? true : null"
          [attr.inert]="isLocked() ? '' : null"
        >
          <ng-content />
        </div>
      </div>
    </form>
  `,
})
export class SavePaneComponent {
  readonly saving = input.required<Saving>();
  /** For a form that doesn't know it by itself. */
  readonly canEdit = input(true);
  protected readonly mayEdit = computed(() => this.saving().canEdit?.() ?? this.canEdit());
  /** Names the missing right, where the screen doesn't do it elsewhere: a translation key. */
  readonly notice = input('');
  /** What the button says, where a save does more than that: a translation key. */
  readonly saveText = input('save-pane.component.html.Save');
  /** The content stands on the page itself, without the card. */
  readonly isBare = input(false);
  /** The content locks its fields by itself, and keeps alive what may be pressed by everybody: a file's link, say. */
  readonly locksItself = input(false);
  protected readonly isUploading = inject(UnsavedWorkService).isUploading;
  protected readonly isLocked = computed(() => !this.mayEdit() && !this.locksItself());

  constructor() {
    inject(KitStyles);
  }
}
