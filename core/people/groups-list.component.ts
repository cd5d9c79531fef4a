import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DeletionService } from '../lists/deletion.service';
import { inParts } from '../lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '../lists/list-frame.component';
import { ListItemComponent } from '../lists/list-item.component';
import { loaded } from '../lists/loaded';
import { FilterPipe } from '../pipes/filter.pipe';
import { SortPipe } from '../pipes/sort.pipe';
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
      [isLoading]="all.isLoading()"
      [hasFailed]="all.hasFailed()"
      [isEmpty]="!all.value().length"
      [canCreate]="groups().can('create')"
      [(search)]="search"
      [(viewMode)]="viewMode"
      (retry)="all.reload()"
      (create)="onCreate()"
    >
      @for (group of shown(); track groups().guidOf(group)) {
        <list-item icon="fa-users" [name]="group.name" [link]="groups().url() + '/' + groups().guidOf(group)">
          @if (viewMode() === 'rows') {
            {{ 'people.component.html.Created' | translate }}: {{ group.createdDate | date: 'shortDate' }}
          }
          <button
            itemActions
            type="button"
            class="icon-btn delete"
            [title]="'people.component.html.Delete' | translate"
            [disabled]="!groups().can('delete')"
            (click)="onDelete(group)"
          >
            <i class="fa fa-trash-o"></i>
          </button>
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

  protected readonly all = loaded<unknown, G[]>(
    () => this.groups().owner(),
    () => this.groups().getAll(),
    [],
  );
  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  private readonly found = computed(() => {
    const sorted = new SortPipe().transform(this.all.value(), 'name');
    return new FilterPipe().transform(sorted, 'name', this.search(), true);
  });
  protected readonly shown = inParts(this.found, this.viewMode);

  protected async onCreate(): Promise<void> {
    await this.router.navigate([this.groups().url(), 'create']);
  }
  protected async onDelete(group: G): Promise<void> {
    const { texts } = this.groups();
    const request = () => this.groups().remove(group);
    await this.deletions.delete({ question: texts.question, success: texts.deleted, request, list: this.all });
  }
}
