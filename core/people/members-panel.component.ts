import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, linkedSignal, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AddMenuComponent, type Candidate } from '../lists/add-menu.component';
import { ListFrameComponent } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import type { Reading } from '../lists/loaded';
import { withActions } from '../lists/record-list';
import { listOf } from '../lists/whole-list';
import { NotificationService } from '../notifications/notification.service';
import { sortBy } from '../pipes/sort.pipe';

/** What is in: a person in a group, a group that may read an applet. Its `id` is the guid of the record that says so. */
export interface Member extends Candidate {
  /** The id of the candidate that it was: it is offered no more. */
  readonly candidateId: Candidate['id'];
  readonly email?: string | null;
  readonly createdDate?: string;
  /** What else is to be known of it, as a translation key, and the way to where it can be changed. */
  readonly note?: { readonly text: string; readonly link?: string };
}
/** Translation keys. */
export type PanelTexts = Readonly<
  Record<'add' | 'nobody' | 'fetching' | 'empty' | 'added' | 'removed', string> & {
    /** Without one members go at once. */
    question?: string;
  }
>;

/**
 * Who or what belongs to something, with a menu of those that can still be added:
 * <members-panel list="UserGroupDetail" [texts]="texts" [reading]="group" [members]="…" [candidates]="…" [add]="add" [remove]="remove" />
 * What is to be known of them all is given as in `list-frame`, by the attribute `listLine`.
 */
@Component({
  selector: 'members-panel',
  imports: [AddMenuComponent, DatePipe, ListFrameComponent, ListItemComponent, RouterLink, TranslatePipe],
  templateUrl: './members-panel.component.html',
  host: { class: 'd-block facts-below', style: '--fact-columns: 15rem auto' },
})
export class MembersPanelComponent<M extends Member, C extends Candidate> {
  private readonly notifications = inject(NotificationService);

  /** As in `list-frame`. */
  readonly list = input<string>();
  readonly viewKey = input<string>();
  readonly texts = input.required<PanelTexts>();
  /** What the members are read with: it is read again after each change. */
  readonly reading = input.required<Reading>();
  readonly members = input.required<readonly M[]>();
  /** All that can belong to it. */
  readonly candidates = input.required<readonly C[]>();
  readonly add = input.required<(candidate: C) => Promise<unknown>>();
  readonly remove = input.required<(member: M) => Promise<unknown>>();
  readonly canEdit = input(true);
  /** Their names can be pressed. */
  readonly canOpen = input(false);
  readonly open = output<M>();

  /** It has been read who is in already. While that is read again, the next one can be added. */
  private readonly isKnown = linkedSignal<boolean, boolean>({
    source: () => !this.reading().isLoading() && !this.reading().hasFailed(),
    computation: (isRead, before) => isRead || !!before?.value,
  });
  protected readonly offered = computed(() => {
    if (!this.isKnown()) return [];
    const held = new Set(this.members().map(({ candidateId }) => candidateId));
    const others = this.candidates().filter(({ id }) => !held.has(id));
    return sortBy(others, 'name');
  });
  protected readonly all = withActions(
    listOf(this.members, () => this.reading(), { by: 'name' }),
    {
      question: () => this.texts().question ?? '', // without one they go at once
      deleted: () => this.texts().removed,
      delete: (member: M) => this.remove()(member),
      can: () => this.canEdit(),
    },
  );

  protected readonly onAdd = async (candidate: C): Promise<boolean> => {
    const isAdded = await this.notifications.report(this.add()(candidate), this.texts().added);
    if (isAdded) this.reading().reload();
    return isAdded;
  };
}
