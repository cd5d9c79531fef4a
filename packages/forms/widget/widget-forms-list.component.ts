import { DatePipe } from '@angular/common';
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { wholeList } from '@velko/core/lists/whole-list';
import type { Applet } from '@velko/records/applet';
import type { AppletObjectForm } from '@velko/records/form';
import { FormsService } from '../shared/forms.service';

/** The applet's forms, of which the visitor opens one. */
@Component({
  selector: 'widget-forms-list',
  imports: [DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  template: `
    <list-frame
      list="FormsList"
      fetchingText="forms-list.component.html.Fetching forms"
      emptyText="forms-list.component.html.No forms found"
      [of]="forms"
      [hasSearch]="allowSearch()"
    >
      @for (form of forms.shown(); track form.appletObjectFormGuid) {
        <list-item icon="fa-file-text-o" [name]="form.name" [isButton]="true" (open)="formSelected.emit(form)">
          @if (forms.viewMode() === 'rows') {
            {{ 'forms-list.component.html.Created' | translate }}: {{ form.createdDate | date: 'shortDate' }}
          }
        </list-item>
      }
    </list-frame>
  `,
})
export class WidgetFormsListComponent {
  private readonly service = inject(FormsService);

  readonly applet = input.required<Applet>();
  /** The forms of one project alone. */
  readonly systemTags = input<string | null>();
  readonly allowSearch = input(false);
  readonly formSelected = output<AppletObjectForm>();

  protected readonly forms = wholeList(
    () => `${this.applet().appletGuid} ${this.systemTags() ?? ''}`,
    () => this.service.getAll(this.applet().appletGuid, undefined, this.systemTags() || undefined),
    { by: 'name' },
  );
}
