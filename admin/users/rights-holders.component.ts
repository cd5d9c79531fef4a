import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletService } from '@velko/core/applets/applet.service';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import type { Candidate } from '@velko/core/lists/add-menu.component';
import { loaded } from '@velko/core/lists/loaded';
import { type Member, MembersPanelComponent } from '@velko/core/people/members-panel.component';
import { SubscriptionMemberGroupService } from '@velko/core/users/subscription-member-group.service';
import { SubscriptionMemberService } from '@velko/core/users/subscription-member.service';
import type { AppletSubscriptionMemberPermission } from '@velko/records/member-permission';
import type { HolderKind } from './right-holders';
import { RightsDialogComponent } from './rights-dialog.component';
import { RightsService } from './rights.service';

/** Who may build the applet. Their names open what exactly they may do. */
@Component({
  selector: 'rights-holders',
  imports: [MembersPanelComponent],
  template: `
    <members-panel
      [list]="kind().list"
      [texts]="kind().texts"
      [reading]="rights"
      [members]="members()"
      [candidates]="candidates.value()"
      [add]="add"
      [remove]="remove"
      [canEdit]="canEdit()"
      [canOpen]="canEdit()"
      (open)="onOpen($event.row)"
    />
  `,
})
export class RightsHoldersComponent {
  private readonly applets = inject(AppletService);
  private readonly area = inject(AppletArea);
  private readonly dialogs = inject(DialogService);
  private readonly service = inject(RightsService);
  private readonly clients = {
    members: inject(SubscriptionMemberService),
    memberGroups: inject(SubscriptionMemberGroupService),
  };

  readonly kind = input.required<HolderKind>();
  protected readonly canEdit = computed(() => this.area.hasPermission('edit', 'permissions'));
  protected readonly rights = loaded(
    () => `${this.kind().path} ${this.area.applet().appletGuid}`,
    () => this.service.getRights(this.kind(), this.area.applet().appletGuid),
    [],
  );
  protected readonly candidates = loaded(
    () => `${this.kind().path} ${this.area.applet().appletGuid}`,
    () => this.getCandidates(),
    [],
  );
  protected readonly members = computed(() =>
    this.rights.value().map((row) => {
      const { id: candidateId, name, picture, icon } = this.kind().holderOf(row);
      const id = row.appletSubscriptionMemberPermissionGuid;
      return { id, candidateId, name, picture, icon, createdDate: row.createdDate, row };
    }),
  );
  /** Opens as soon as it stands in the list. */
  private readonly added = signal<string | undefined>(undefined);

  constructor() {
    effect(() => {
      const added = this.rights.value().find((row) => row.appletSubscriptionMemberPermissionGuid === this.added());
      if (!added) return;
      this.added.set(undefined);
      untracked(() => void this.onOpen(added));
    });
  }

  protected readonly add = async ({ id }: Candidate): Promise<void> => {
    const { appletId } = this.area.applet();
    const row = await this.service.postRights(this.kind(), appletId, Number(id));
    this.added.set(row.appletSubscriptionMemberPermissionGuid);
  };
  protected readonly remove = ({ id }: Member): Promise<void> => this.service.deleteRights(String(id));

  protected async onOpen(row: AppletSubscriptionMemberPermission): Promise<void> {
    const opened = { kind: this.kind(), applet: this.area.applet(), row, saved: () => this.rights.reload() };
    await this.dialogs.open(RightsDialogComponent, (dialog) => dialog.opened.set(opened), 'lg');
  }
  private async getCandidates(): Promise<Candidate[]> {
    const applet = await this.applets.get(this.area.applet().appletGuid, 'Subscription');
    const guid = applet?.subscription?.subscriptionGuid;
    return guid ? this.kind().candidates(this.clients, guid) : [];
  }
}
