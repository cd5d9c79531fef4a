import { Component, inject, input, output, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import type { Project } from '@velko/records/project';

/** Offers the types of which a project can be made at once, and an empty one. */
@Component({
  selector: 'new-project-menu',
  imports: [NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle, SortPipe, TranslatePipe],
  template: `
    @let text = 'projects-list.component.html.New project' | translate;
    <div ngbDropdown class="add-menu">
      <button
        type="button"
        class="btn btn-primary new-record"
        ngbDropdownToggle
        [disabled]="!canCreate() || isCreating()"
        [title]="text"
      >
        <i class="fa" [class]="isCreating() ? 'fa-spinner fa-spin' : 'fa-plus'"></i><span>{{ text }}</span
        ><i class="fa fa-angle-down"></i>
      </button>
      <div ngbDropdownMenu>
        @for (type of types() | sort: 'name'; track type.projectGuid) {
          <button ngbDropdownItem type="button" (click)="onCreate(type)">
            <i class="fa fa-fw" [class]="type.icon"></i>{{ type.name }}
          </button>
        }
        <div class="dropdown-divider"></div>
        <button ngbDropdownItem type="button" (click)="empty.emit()">
          <i class="fa fa-fw fa-cubes"></i>[{{ 'projects-list.component.html.Empty project' | translate }}]
        </button>
      </div>
    </div>
  `,
})
export class NewProjectMenuComponent {
  readonly types = input.required<readonly Project[]>();
  readonly canCreate = input(true);
  /** Lasts until the project is there, or has failed. */
  readonly create = input.required<(type: Project) => Promise<unknown>>();
  readonly empty = output<void>();

  protected readonly isCreating = signal(false);

  constructor() {
    inject(KitStyles);
  }

  protected async onCreate(type: Project): Promise<void> {
    this.isCreating.set(true);
    await this.create()(type);
    this.isCreating.set(false);
  }
}
