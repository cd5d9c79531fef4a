import { DatePipe } from '@angular/common';
import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import type { WholeList } from '@velko/core/lists/whole-list';
import { SignInButtonComponent } from '@velko/core/widgets/sign-in-button.component';
import type { PlannerResource } from '@velko/records/planner';

/** The resources that the signed-in person works on. */
@Component({
  selector: 'user-resources-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, SignInButtonComponent, TranslatePipe],
  template: `
    <list-frame
      list="ResourcesList"
      searchText="user-resources-list.component.html.Search"
      fetchingText="user-resources-list.component.html.Fetching resources"
      emptyText="user-resources-list.component.html.No resources found"
      [of]="resources()"
      [hasSearch]="!resources().isEmpty()"
      [views]="resources().isEmpty() ? ['cards'] : ['cards', 'rows']"
    >
      @if (hint(); as hint) {
        <p listEmpty class="fs-6">{{ hint | translate }}</p>
      }
      @if (isSignedOut()) {
        <sign-in-button listEmpty />
      }
      @for (resource of resources().shown(); track resource.resourceGuid) {
        <list-item
          [name]="resource.name"
          [logo]="resource.imageFilePath"
          [icon]="resource.resourceType?.icon"
          [isButton]="true"
          (open)="onResourceSelected.emit(resource)"
        >
          @if (resources().viewMode() === 'rows') {
            <span class="facts">
              <span class="fact">
                {{ 'user-resources-list.component.html.Resource type' | translate }}: {{ resource.resourceType?.name }}
              </span>
              <span class="fact">
                {{ 'user-resources-list.component.html.Created' | translate }}:
                {{ resource.createdDate | date: 'shortDate' }}
              </span>
            </span>
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class UserResourcesListComponent {
  readonly resources = input.required<WholeList<PlannerResource>>();
  /** A translation key: why there are none. */
  readonly hint = input<string>();
  readonly isSignedOut = input(false);
  readonly onResourceSelected = output<PlannerResource>();
}
