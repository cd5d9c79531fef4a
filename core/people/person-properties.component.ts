import { DatePipe } from '@angular/common';
import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { Access, User } from '@velko/records/user';
import { CheckControlComponent } from '../forms/check-control.component';
import { FormFieldComponent } from '../forms/form-field.component';
import { required } from '../forms/required';
import { SelectControlComponent } from '../forms/select-control.component';
import { SavePaneComponent } from '../panes/save-pane.component';
import { withAnswer } from '../panes/record-form';
import { savedForm } from '../panes/saved-form';
import { sessionStore } from '../storage/browser-store';
import { InvitationStateComponent } from './invitation-state.component';
import { InvitationService } from './invitation.service';
import type { AccessValues } from './people';
import type { PersonAccess } from './person-access';
import { SendInvitationComponent } from './send-invitation.component';

/** The time to read that an invitation has been sent. */
const READING_MS = 3000;

/** One person's access: who it is, what can be changed, and how it came about. */
@Component({
  selector: 'person-properties',
  imports: [
    CheckControlComponent,
    DatePipe,
    FormField,
    FormFieldComponent,
    InvitationStateComponent,
    SavePaneComponent,
    SelectControlComponent,
    SendInvitationComponent,
    TranslatePipe,
  ],
  templateUrl: './person-properties.component.html',
  styleUrl: './person-properties.component.css',
})
export class PersonPropertiesComponent<T extends Access> {
  private readonly invitations = inject(InvitationService);
  private readonly router = inject(Router);
  private readonly screen = inject(DestroyRef);
  private readonly translate = inject(TranslateService);

  readonly access = input.required<PersonAccess<T>>();
  protected readonly people = computed(() => this.access().people);
  protected readonly record = computed(() => this.access().record());
  protected readonly guid = computed(() => this.people().guidOf(this.record()) as string | undefined);
  protected readonly canEdit = computed(() => this.people().can(this.guid() ? 'edit' : 'create'));
  protected readonly roles = computed(() =>
    [...(this.people().roles?.() ?? [])].map(([id, name]) => ({ id, text: this.translate.instant(name) as string })),
  );
  protected readonly dates = computed(() => {
    const { invitationDate, invitationAcceptedDate, invitationDeclinedDate } = this.record();
    return [
      { text: 'people.component.html.Invitation sent', date: invitationDate },
      { text: 'people.component.html.Invitation accepted', date: invitationAcceptedDate },
      { text: 'people.component.html.Invitation declined', date: invitationDeclinedDate },
    ].filter(({ date }) => date);
  });
  protected readonly sendsInvitation = signal(false);

  protected readonly form = savedForm<AccessValues>({
    record: this.guid,
    refresh: () => this.access().refresh(),
    stored: () => {
      const { user, isActive = true, role } = this.record() as T & { role?: number };
      return { name: user?.name ?? '', isActive, role: role ?? null };
    },
    rules: (access) => {
      required(access.name, { when: () => !this.record().userId }); // an account's name is not asked for here
      required(access.role, { when: () => this.roles().length > 0 });
    },
    // Whoever has an account needs nothing more.
    isReady: () => !this.guid() && !!this.record().userId,
    save: async (values) => {
      const record = this.record();
      const stored = await this.people().save(record, values);
      const { user, invitor } = record;
      this.access().value.set(withAnswer(record, { ...stored, user: { ...user, name: values.name } as User, invitor }));
      sessionStore.removeItem(this.people().chosenKey);
    },
    success: () => (this.guid() ? this.people().texts.saved : this.people().texts.created),
    saved: () => this.onSaved(),
  });
  protected readonly invite = (access: T, isForAll: boolean) => this.people().invite(access, isForAll);

  /** A new record is stored now, and has an address of its own. */
  private async onSaved(): Promise<void> {
    if (!this.access().isNew()) return;
    const record = this.record();
    if (this.sendsInvitation()) {
      this.sendsInvitation.set(false);
      const sent = await this.invitations.send(record, this.invite(record, false));
      if (sent) {
        this.access().value.set(sent);
        await new Promise((resolve) => setTimeout(resolve, READING_MS));
      }
    }
    // Whoever has left in the meantime isn't called back.
    if (!this.screen.destroyed)
      await this.router.navigateByUrl(`${this.people().url()}/${this.guid()}`, { replaceUrl: true });
  }
}
