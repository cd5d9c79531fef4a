/*
 * Shows one member group in tabs, or a loading state until it has a value. The guid from the
 * address selects the group and property the tab, whose names must agree with the cases in the
 * template. SubscriptionMemberGroups serves both to open the group and to back its properties
 * form, while SubscriptionMembers supplies the people who can be added. Both inject the
 * SubscriptionAreaComponent, so this screen has to live below it.
 */
import { Component, computed, inject, input } from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { TabFrameComponent } from '@velko/core/panes/tab-frame.component';
import { GroupPropertiesComponent } from '@velko/core/people/group-properties.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { SubscriptionMemberGroup } from '@velko/records/user';
import { MembersOfGroupComponent } from './members-of-group.component';
import { SubscriptionMemberGroups } from './subscription-member-groups';
import { SubscriptionMembers } from './subscription-members';

const PROPERTIES = {
  path: 'properties',
  name: 'subscription-member-group-detail.component.ts.Properties',
  icon: 'fa-bars',
};
const MEMBERS = { path: 'members', name: 'subscription-member-group-detail.component.ts.Members', icon: 'fa-user-o' };

/** One group of the subscription's members. */
@Component({
  selector: 'subscription-member-group-detail',
  imports: [GroupPropertiesComponent, LoadingStateComponent, MembersOfGroupComponent, TabFrameComponent],
  template: `
    @if (group.value()) {
      <tab-frame [tabs]="tabs()" [url]="group.url()" [active]="property()">
        @switch (property()) {
          @case ('properties') {
            <group-properties [groups]="groups" [opened]="group" />
          }
          @case ('members') {
            <members-of-group [group]="group" [all]="all.value()" />
          }
        }
      </tab-frame>
    } @else {
      <loading-state text="subscription-member-groups-list.component.html.Fetching member groups" [of]="group" />
    }
  `,
  providers: [SubscriptionMemberGroups, SubscriptionMembers],
})
export class SubscriptionMemberGroupDetailComponent {
  private readonly members = inject(SubscriptionMembers);
  protected readonly groups = inject(SubscriptionMemberGroups);
  /** From the address. */
  readonly guid = input.required<string>();
  readonly property = input.required<string>();

  /**
   * The last argument makes the blank record for a new group. It holds just a name despite the
   * cast, so its ids are undefined; SubscriptionMemberGroups.save turns the missing number into 0.
   */
  protected readonly group = opened(this.groups, this.guid, async () => ({ name: '' }) as SubscriptionMemberGroup);
  /** The subscription's members. */
  protected readonly all = loaded(
    () => (this.group.isNew() ? undefined : this.members.owner()),
    () => this.members.getAll(),
    [],
  );
  /**
   * A new group has no number yet to link members to, so the members tab is offered once the group
   * is no longer new.
   */
  protected readonly tabs = computed(() => (this.group.isNew() ? [PROPERTIES] : [PROPERTIES, MEMBERS]));

  /**
   * The first crumb leads back to the list of groups; the second takes its name from the opened
   * record or, for a new one, from the given text.
   */
  constructor() {
    breadCrumbs(() => [
      { name: 'subscription-member-group-detail.component.ts.Member groups', url: this.groups.url() },
      ...recordCrumb(this.group, 'subscription-member-group-detail.component.ts.New member group', ({ name }) => name),
    ]);
  }
}
