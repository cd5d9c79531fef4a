import { DatePipe } from '@angular/common';
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import { recordList } from '../lists/record-list';
import type { Group, Groups } from './groups';

/** Named groups of people. */
@Component({
  selector: 'groups-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    @let texts = groups().texts;
    <list-frame
      [list]="groups().list"
      [newText]="texts.add"
      [fetchingText]="texts.fetching"
      [emptyText]="texts.empty"
      [of]="all"
    >
      @for (group of all.shown(); track groups().guidOf(group)) {
        <list-item
          icon="fa-users"
          deleteText="people.component.html.Delete"
          [name]="group.name"
          [link]="groups().url() + '/' + groups().guidOf(group)"
          [record]="group"
        >
          @if (all.viewMode() === 'rows') {
            {{ 'people.component.html.Created' | translate }}: {{ group.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
  host: { class: 'd-block' },
})
export class GroupsListComponent<G extends Group> {
  readonly groups = input.required<Groups<G>>();

  protected readonly all = recordList<unknown, G>(
    () => this.groups().owner(),
    { getAll: () => this.groups().getAll(), delete: (group) => this.groups().delete(group) },
    {
      by: 'name',
      url: () => this.groups().url(),
      question: () => this.groups().texts.question,
      deleted: () => this.groups().texts.deleted,
      can: (right) => this.groups().can(right),
    },
  );
}
