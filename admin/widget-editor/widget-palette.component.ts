import { CdkDrag, CdkDragPreview, CdkDropList } from '@angular/cdk/drag-drop';
import { Component, computed, inject } from '@angular/core';
import { ApiService } from '@velko/core/api/api.service';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import type { Widget } from '@velko/records/applet-object';
import { widgets as kinds } from '../widgets';
import { AppletWorkspace } from '../workspace/applet-workspace';
import { EditedObject } from './edited-object';
import { WidgetMover } from './widget-mover';

/** The kinds of widgets that the object can be built of: dragged to their place, or pressed. */
@Component({
  selector: 'widget-palette',
  imports: [CdkDrag, CdkDragPreview, CdkDropList, LoaderComponent, PressOnceDirective],
  template: `
    @if (answer.isLoading()) {
      <loader loaderType="circles" text="widgets-editor.component.html.Loading widgets" />
    }
    <div
      id="WidgetsList"
      class="palette"
      cdkDropList
      cdkDropListSortingDisabled
      cdkDropListAutoScrollStep="12"
      (dragstart)="$event.preventDefault()"
    >
      @for (kind of widgets(); track kind.widgetId) {
        <button
          pressOnce
          type="button"
          class="widget-chip"
          cdkDrag
          [attr.widgetGuid]="kind.widgetGuid"
          [cdkDragData]="kind"
          [cdkDragStartDelay]="{ touch: 150, mouse: 0 }"
          (cdkDragStarted)="mover.onStarted(kind)"
          (cdkDragMoved)="mover.onMoved($event)"
          (cdkDragEnded)="mover.onEnded($event)"
          (click)="edited.addWidget(kind)"
        >
          <i class="fa {{ kind.icon }}"></i>{{ kind.name }}
          <span *cdkDragPreview class="widget-chip" [hidden]="!mover.dragged()"
            ><i class="fa {{ kind.icon }}"></i>{{ kind.name }}</span
          >
        </button>
      }
    </div>
  `,
  styleUrls: ['./widget-palette.component.css', './widget-chip.css'],
})
export class WidgetPaletteComponent {
  private readonly api = inject(ApiService);
  private readonly applet = inject(AppletWorkspace).applet;
  protected readonly edited = inject(EditedObject);
  protected readonly mover = inject(WidgetMover);

  protected readonly answer = loaded(
    () => 'api/widgets',
    (path) => this.api.get<Widget[]>(path),
    [],
  );
  protected readonly widgets = computed(() => {
    const installed = this.applet().plugins?.map(({ pluginId }) => pluginId) ?? [];
    const canUse = ({ selector, pluginId }: Widget) =>
      Object.hasOwn(kinds, selector) && (!pluginId || installed.includes(pluginId));
    return this.answer.value().filter(canUse);
  });
}
