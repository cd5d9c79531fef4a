import { Component, inject } from '@angular/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import { ClassificationService } from '../shared/classification.service';
import { OpenRegisterComponent } from './open-register.component';

/** The way to a register's custom fields: one entry, as a rule. */
@Component({
  selector: 'classifications-list',
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      fetchingText="classifications-list.component.html.Fetching custom fields"
      emptyText="classifications-list.component.html.No custom fields found"
      [of]="classifications"
      [hasSearch]="false"
      [views]="['cards']"
    >
      @for (each of classifications.shown(); track each.classificationGuid) {
        <list-item
          icon="fa-bookmark"
          [name]="each.name"
          [link]="open.register.url() + '/classifications/' + each.classificationGuid"
        />
      }
    </list-frame>
  `,
})
export class ClassificationsListComponent {
  private readonly service = inject(ClassificationService);
  protected readonly open = inject(OpenRegisterComponent);
  protected readonly classifications = wholeList(this.open.contactRegisterGuid, (guid) => this.service.getAll(guid), {
    by: 'name',
  });
}
