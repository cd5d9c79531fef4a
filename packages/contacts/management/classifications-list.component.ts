import { Component, inject } from '@angular/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { ClassificationService } from '../shared/classification.service';
import { OpenRegisterComponent } from './open-register.component';
import { wholeList } from '@velko/core/lists/whole-list';

/** The sets of fields that a register adds to its contacts: one, as a rule. */
@Component({
  selector: 'classifications-list',
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      fetchingText="classifications-list.component.html.Fetching custom fields"
      emptyText="classifications-list.component.html.No custom fields found"
      [of]="sets"
      [hasSearch]="false"
      [views]="['cards']"
    >
      @for (set of sets.shown(); track set.classificationGuid) {
        <list-item
          icon="fa-bookmark"
          [name]="set.name"
          [link]="open.url() + '/classifications/' + set.classificationGuid"
        />
      }
    </list-frame>
  `,
})
export class ClassificationsListComponent {
  private readonly service = inject(ClassificationService);
  protected readonly open = inject(OpenRegisterComponent);
  protected readonly sets = wholeList(this.open.contactRegisterGuid, (guid) => this.service.getClassifications(guid), {
    by: 'name',
  });
}
