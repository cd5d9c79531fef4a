import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import { AppGlobals } from '../../session/app-globals';
import { FollowService } from '../../session/follow.service';

/** The button with which a phone follows the applet, or stops following it. Browsers can't follow and show none. */
@Component({
  selector: 'follow',
  imports: [PressOnceDirective, SafePipe, TranslatePipe],
  template: `
    @if (isEditMode() || isPhone) {
      <button
        pressOnce
        type="button"
        [class]="'btn btn-primary ' + layout()"
        [attr.style]="style() | safe: 'style'"
        [disabled]="follows.isSaving() || (!isEditMode() && !globals.device())"
        (click)="onClick()"
      >
        @if (showsStop()) {
          @if (unFollowIcon()) {
            <i [class]="'fa ' + unFollowIcon()"></i>
          }
          {{ unFollowText() ?? ('follow.component.ts.Stop follow' | translate) }}
        } @else {
          @if (followIcon()) {
            <i [class]="'fa ' + followIcon()"></i>
          }
          {{ followText() ?? ('follow.component.ts.Follow' | translate) }}
        }
      </button>
    }
  `,
  styleUrl: './follow.component.css',
})
export class FollowComponent {
  protected readonly follows = inject(FollowService);
  protected readonly globals = inject(AppGlobals);
  protected readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  readonly followIcon = input('fa-user-plus');
  readonly followText = input<string>();
  readonly unFollowIcon = input('fa-user-times');
  readonly unFollowText = input<string>();
  /** Lets whoever edits the widget see its other face. */
  readonly simulateFollow = input(false);
  /** "fit", "full", "vertical" or "full-vertical". */
  readonly layout = input('fit');
  readonly isEditMode = input(false);
  readonly style = input<string | null>();

  private readonly appletId = computed(() => this.globals.applet()?.appletId);
  private readonly isFollowing = computed(() => this.follows.isFollowing(this.appletId()));
  protected readonly showsStop = computed(() => (this.isEditMode() ? this.simulateFollow() : this.isFollowing()));

  protected onClick(): void {
    const appletId = this.appletId();
    if (this.isEditMode() || !appletId) return;
    void (this.isFollowing() ? this.follows.unFollow(appletId) : this.follows.follow(appletId));
  }
}
