import { DatePipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeletionService } from '../lists/deletion.service';
import { ListFrameComponent } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import { wholeList } from '../lists/whole-list';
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
      [canCreate]="groups().can('create')"
      (create)="onCreate()"
    >
      @for (group of all.shown(); track groups().guidOf(group)) {
        <list-item
          icon="fa-users"
          deleteText="people.component.html.Delete"
          [name]="group.name"
          [link]="groups().url() + '/' + groups().guidOf(group)"
          [canDelete]="groups().can('delete')"
          (delete)="onDelete(group)"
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
  private readonly deletions = inject(DeletionService);
  private readonly router = inject(Router);
  readonly groups = input.required<Groups<G>>();

  protected readonly all = wholeList<unknown, G>(
    () => this.groups().owner(),
    () => this.groups().getAll(),
    { by: 'name' },
  );

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.groups().url(), 'create']);
  }
  protected async onDelete(group: G): Promise<void> {
    const { texts } = this.groups();
    const request = () => this.groups().remove(group);
    await this.deletions.delete({ question: texts.question, success: texts.deleted, request, list: this.all });
  }
}
