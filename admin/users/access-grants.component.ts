import { Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { AppletArea } from '@velko/core/applets/applet-area';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { AppletService } from '@velko/core/applets/applet.service';
import { loaded } from '@velko/core/lists/loaded';
import { type Member, MembersPanelComponent } from '@velko/core/people/members-panel.component';
import { UserService } from '@velko/core/users/user.service';
import type { AccessGrant } from '@velko/records/applet-user';
import { AppletDestinations } from '../workspace/applet-destinations';
import { AppletUserGroupService } from './applet-user-group.service';
import { grantItem, type GrantItem, type GrantRecords, type GrantSide, grantSides } from './grant-sides';

/**
 * Who may enter an applet or one of its objects, or what one user or group may enter. One side of the grants is given, and
 * the other one is listed: <access-grants side="object" shows="userGroup" [record]="object()" />
 */
@Component({
  selector: 'access-grants',
  imports: [MembersPanelComponent, RouterLink, TranslatePipe],
  template: `
    <members-panel
      [class.of-things]="shows() === 'object' || shows() === 'applet'"
      [list]="isOfGroups() ? 'PermissionUserGroupsList' : 'PermissionUsersList'"
      [texts]="other().texts"
      [reading]="access"
      [members]="members()"
      [candidates]="candidates()"
      [canEdit]="area.hasPermission('edit', 'users')"
      [add]="add"
      [remove]="remove"
    >
      @if (access.value().isOpen) {
        <p listLine class="state">
          <i class="fa fa-globe"></i>
          <span>
            {{ 'access-grants.component.ts.“Everybody may read” is on, so this list keeps nobody out.' | translate }}
            <a [routerLink]="ownSwitch()">
              {{ 'access-grants.component.ts.Change it under General' | translate }}
            </a>
          </span>
        </p>
      } @else if (shows() === 'object' || shows() === 'applet') {
        <p listLine class="state">
          <i class="fa fa-lock"></i>
          {{
            'access-grants.component.ts.What you add is closed to all who are not chosen for it, unless everybody may read it.'
              | translate
          }}
        </p>
      }
    </members-panel>
  `,
})
export class AccessGrantsComponent {
  private readonly api = inject(ApiService);
  private readonly applets = inject(AppletService);
  protected readonly area = inject(AppletArea);
  private readonly destinations = inject(AppletDestinations).all;
  private readonly objects = inject(AppletObjectService);
  private readonly userGroups = inject(AppletUserGroupService);
  private readonly users = inject(UserService);

  readonly side = input.required<GrantSide>();
  readonly record = input.required<GrantRecords[GrantSide]>();
  readonly shows = input.required<GrantSide>();

  private readonly sides = computed(() => [this.side(), this.shows()]);
  protected readonly isOfGroups = computed(() => this.sides().includes('userGroup'));
  /** Grants on objects are records of their own kind. */
  private readonly kind = computed(() =>
    this.sides().includes('object') ? 'appletObjectUserPermission' : 'appletUserPermission',
  );
  protected readonly other = computed(() => grantSides[this.shows()]);
  private readonly given = computed(() => grantItem(this.side(), this.record()));

  /** Who is let in, and whether everybody is: that switch may have been changed since the page was opened. */
  protected readonly access = loaded(
    () => `${this.kind()} ${this.shows()} ${this.given().guid}`,
    async () => {
      const [grants, isOpen] = await Promise.all([this.getGrants(), this.isOpen()]);
      return { grants, isOpen };
    },
    { grants: [], isOpen: false },
  );
  private readonly all = loaded(
    () => `${this.shows()} ${this.area.applet().appletGuid}`,
    () => this.getRecords(),
    [],
  );
  protected readonly members = computed(() =>
    this.access.value().grants.map((grant): Member => {
      const record = grant[this.shows()];
      const item = record && grantItem(this.shows(), record);
      const id = grant[`${this.kind()}Guid`]!;
      const candidateId = grant[this.other().idKey]!;
      const note = item?.isOpen
        ? { text: 'access-grants.component.ts.“Everybody may read” is on', link: this.switchOf(this.shows(), item) }
        : undefined;
      return { name: '', ...item, email: item?.description, id, candidateId, createdDate: grant.createdDate, note };
    }),
  );
  protected readonly ownSwitch = computed(() => this.switchOf(this.side(), this.given()));
  protected readonly candidates = computed(() => this.all.value().map((record) => grantItem(this.shows(), record)));

  protected readonly add = ({ id }: GrantItem): Promise<void> =>
    this.api.post(`api/${this.kind().toLowerCase()}s`, {
      [`${this.kind()}Id`]: 0,
      [grantSides[this.side()].idKey]: this.given().id,
      [this.other().idKey]: id,
    });
  protected readonly remove = ({ id }: Member): Promise<void> =>
    this.api.delete(`api/${this.kind().toLowerCase()}s/` + address`${id}`);

  /** Where "Everybody may read" stands, for members who may go there. */
  private switchOf(side: GrantSide, { guid }: GrantItem): string | undefined {
    const urlOf = (feature: string) => this.destinations().find((each) => each.feature === feature)?.url;
    const [permissions, objects] = [urlOf('permissions'), urlOf('objects')];
    const applet = `/applets/${this.area.applet().appletGuid}`;
    if (!permissions) return undefined;
    if (side === 'applet') return `${applet}/${permissions}/general`;
    return objects && `${applet}/${objects}/${guid}/permissions-general`;
  }
  private async isOpen(): Promise<boolean> {
    const side = this.side();
    if (side === 'user' || side === 'userGroup') return false;
    const record = await (side === 'applet' ? this.applets : this.objects).get(this.given().guid);
    return !!record && (record.allowAnonymousAccess ?? true);
  }
  private getGrants(): Promise<AccessGrant[]> {
    const holders = this.isOfGroups() ? 'usergroups' : 'users';
    const path = address`${this.kind().toLowerCase()}s/${holders}/${this.side().toLowerCase()}/${this.given().guid}`;
    return this.api.get(`api/${path}?includes=${this.other().includes}`);
  }
  private async getRecords(): Promise<GrantRecords[GrantSide][]> {
    const applet = this.area.applet();
    switch (this.shows()) {
      case 'user':
        return this.users.getAll(applet.appletGuid, 'User');
      case 'userGroup':
        return this.userGroups.getAll(applet.appletGuid);
      case 'object':
        return this.objects.getAll(applet.appletGuid);
      case 'applet':
        return [applet];
    }
  }
}
