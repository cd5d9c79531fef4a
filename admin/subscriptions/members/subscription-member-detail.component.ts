/*
 * Shows one membership in tabs, or a loading state until it has a value. The address supplies both
 * inputs: guid selects the membership that personAccess opens, and property selects the tab that
 * is drawn. Both helper classes are provided here, so each screen gets its own instances, and they
 * inject the SubscriptionAreaComponent, which must therefore be an ancestor.
 */
import { Component, computed, inject, input } from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { recordCrumb } from '@velko/core/panes/opened';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { personAccess } from '@velko/core/people/person-access';
import { PersonPropertiesComponent } from '@velko/core/people/person-properties.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import { GroupsOfMemberComponent } from './groups-of-member.component';
import { SubscriptionMemberGroups } from './subscription-member-groups';
import { SubscriptionMembers } from './subscription-members';

/**
 * The path has to equal a case in the template's switch, since property is compared with those
 * strings. A value that matches none leaves the frame empty.
 */
const PROPERTIES = { path: 'properties', name: 'subscription-member-detail.component.ts.Properties', icon: 'fa-list' };
const GROUPS = {
  path: 'member-groups',
  name: 'subscription-member-detail.component.ts.Member groups',
  icon: 'fa-users',
};

/** One person's membership of the subscription. */
@Component({
  selector: 'subscription-member-detail',
  imports: [GroupsOfMemberComponent, LoadingStateComponent, PersonPropertiesComponent, TabFrameComponent],
  template: `
    @if (access.value()) {
      <tab-frame [tabs]="tabs()" [url]="access.url()" [active]="property()">
        @switch (property()) {
          @case ('properties') {
            <person-properties [access]="access" />
          }
          @case ('member-groups') {
            <groups-of-member [access]="access" [all]="groups.value()" />
          }
        }
      </tab-frame>
    } @else {
      <loading-state text="subscription-members-list.component.html.Fetching members" [of]="access" />
    }
  `,
  providers: [SubscriptionMemberGroups, SubscriptionMembers],
})
export class SubscriptionMemberDetailComponent {
  private readonly memberGroups = inject(SubscriptionMemberGroups);
  private readonly members = inject(SubscriptionMembers);
  /** From the address. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();

  /**
   * The guid signal is handed over uncalled, because a required input has no value yet while the
   * fields are initialised and reading it then throws.
   */
  protected readonly access = personAccess(this.members, this.guid);
  /**
   * The source is undefined for a new member, who has no groups tab to fill either. Otherwise it
   * is the subscription's guid, so the groups belong to the subscription and not just to this
   * member.
   */
  protected readonly groups = loaded(
    () => (this.access.isNew() ? undefined : this.memberGroups.owner()),
    () => this.memberGroups.getAll(),
    [],
  );
  protected readonly tabs = computed(() => (this.access.isNew() ? [PROPERTIES] : [PROPERTIES, GROUPS]));

  constructor() {
    breadCrumbs(() => [
      { name: 'subscription-member-detail.component.ts.Members', url: this.members.url() },
      ...recordCrumb(this.access, 'subscription-member-detail.component.ts.New member', ({ user }) => user?.name),
    ]);
  }
}
