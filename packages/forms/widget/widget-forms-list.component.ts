import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { inParts } from '@velko/core/lists/in-parts';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { FilterPipe } from '@velko/core/pipes/filter.pipe';
import { SortPipe } from '@velko/core/pipes/sort.pipe';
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
      [isLoading]="forms.isLoading()"
      [hasFailed]="forms.hasFailed()"
      [isEmpty]="!forms.value().length"
      [hasSearch]="allowSearch()"
      [(search)]="search"
      [(viewMode)]="viewMode"
      (retry)="forms.reload()"
    >
      @for (form of shown(); track form.appletObjectFormGuid) {
        <list-item icon="fa-file-text-o" [name]="form.name" [isButton]="true" (open)="formSelected.emit(form)">
          @if (viewMode() === 'rows') {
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

  protected readonly forms = loaded(
    () => `${this.applet().appletGuid} ${this.systemTags() ?? ''}`,
    () => this.service.getForms(this.applet().appletGuid, undefined, this.systemTags() || undefined),
    [],
  );
  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  private readonly found = computed(() => {
    const sorted = new SortPipe().transform(this.forms.value(), 'name');
    return new FilterPipe().transform(sorted, 'name', this.search(), true);
  });
  protected readonly shown = inParts(this.found, this.viewMode);
}
