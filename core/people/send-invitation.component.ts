import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { type Access, invitationState } from '@velko/records/user';
import { PressOnceDirective } from '../forms/press-once.directive';
import { KitStyles } from '../styles/kit/kit-styles';
import { InvitationService } from './invitation.service';

/** The button that sends an invitation, or sends it again while it waits. Once it is answered there is none. */
@Component({
  selector: 'send-invitation',
  imports: [
    NgbDropdown,
    NgbDropdownItem,
    NgbDropdownMenu,
    NgbDropdownToggle,
    NgTemplateOutlet,
    PressOnceDirective,
    TranslatePipe,
  ],
  templateUrl: './send-invitation.component.html',
})
export class SendInvitationComponent<T extends Access> {
  private readonly invitations = inject(InvitationService);

  readonly access = input.required<T>();
  readonly send = input.required<(access: T, isForAll: boolean) => Promise<Access>>();
  /** The first one may go out for all applets at once. */
  readonly offersAll = input(false);
  readonly disabled = input(false);
  /** For a list's rows. */
  readonly isIcon = input(false);
  /** The record as it is then. */
  readonly sent = output<T>();

  protected readonly isSending = signal(false);
  protected readonly state = computed(() => invitationState(this.access()));
  protected readonly text = computed(() =>
    this.state() === 'none' ? 'people.component.html.Send invitation' : 'people.component.html.Resend invitation',
  );
  protected readonly glyph = computed(() => (this.isSending() ? 'fa-spinner fa-spin' : 'fa-paper-plane-o'));
  protected readonly looks = computed(() => (this.isIcon() ? 'icon-btn' : 'btn btn-light'));

  constructor() {
    inject(KitStyles);
  }

  protected async onSend(isForAll = false): Promise<void> {
    const access = this.access();
    this.isSending.set(true);
    const sent = await this.invitations.send(access, this.send()(access, isForAll));
    this.isSending.set(false);
    if (sent) this.sent.emit(sent);
  }
}
