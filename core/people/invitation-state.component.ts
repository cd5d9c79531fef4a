import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Access, invitationState } from '@velko/records/user';
import { KitStyles } from '../styles/kit/kit-styles';

const STATES = {
  none: { text: 'people.component.html.No invitation sent', icon: 'fa-exclamation-triangle' },
  waiting: { text: 'people.component.html.Waiting for acceptance', icon: 'fa-clock-o' },
  answered: undefined,
};

/** Says that an invitation is missing or waits. An answered one needs no word. */
@Component({
  selector: 'invitation-state',
  imports: [TranslatePipe],
  template: `
    @if (shown(); as shown) {
      @let text = shown.text | translate;
      <span class="state" [class.warning]="state() === 'none'" [title]="isIcon() ? text : ''">
        <i
          class="fa"
          [class]="shown.icon"
          [attr.role]="isIcon() ? 'img' : null"
          [attr.aria-label]="isIcon() ? text : null"
        ></i>
        @if (!isIcon()) {
          {{ text }}
        }
      </span>
    }
  `,
})
export class InvitationStateComponent {
  readonly access = input.required<Access>();
  /** There is no room for words: they are the icon's tooltip. */
  readonly isIcon = input(false);
  protected readonly state = computed(() => invitationState(this.access()));
  protected readonly shown = computed(() => STATES[this.state()]);

  constructor() {
    inject(KitStyles);
  }
}
