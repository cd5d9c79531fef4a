import { Component, computed, inject, signal, viewChildren, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { inParts } from '@velko/core/lists/in-parts';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { unsavedWork } from '@velko/core/panes/unsaved-work.service';
import { AppletObjectDetailComponent } from '@velko/viewer/object/applet-object-detail.component';
import { colorVariables } from '@velko/viewer/styles/applet-look';
import { AppletWorkspace } from '../workspace/applet-workspace';
import { ObjectWorkspace } from '../workspace/object-workspace';
import { EditedObject } from './edited-object';
import { ObjectPanelComponent } from './object-panel.component';
import { PreviewComponent, type PreviewMode } from './preview.component';
import { WidgetMover } from './widget-mover';
import { WidgetPanelComponent } from './widget-panel.component';
import { WidgetPlaceholderComponent } from './widget-placeholder.component';
import { WidgetStorage } from './widget-storage';

/** Fills an object with widgets: the object as visitors see it, and beside it what can be done with it. */
@Component({
  selector: 'widgets-editor',
  imports: [
    AppletObjectDetailComponent,
    LoadingStateComponent,
    ObjectPanelComponent,
    PreviewComponent,
    TranslatePipe,
    WidgetPanelComponent,
    WidgetPlaceholderComponent,
  ],
  providers: [EditedObject, WidgetMover, WidgetStorage],
  templateUrl: './widgets-editor.component.html',
  styleUrls: ['./widgets-editor.component.css', '../../assets/templates/object/object-base.css'],
  encapsulation: ViewEncapsulation.None,
})
export class WidgetsEditorComponent {
  private readonly area = inject(AppletArea);
  protected readonly edited = inject(EditedObject);
  protected readonly mover = inject(WidgetMover);
  private readonly workspace = inject(ObjectWorkspace);

  protected readonly canEdit = computed(() => this.area.hasPermission('edit'));
  protected readonly object = this.workspace.object;
  /** The same record until another applet is open: the canvas is built anew for each. */
  protected readonly applet = computed(inject(AppletWorkspace).applet, {
    equal: (a, b) => a.appletGuid === b.appletGuid,
  });
  protected readonly colors = computed(() => colorVariables(this.applet()));

  protected readonly isPreview = signal(false);
  protected readonly previewMode = signal<PreviewMode>('desktop');
  /** One for all panels. */
  protected readonly isAdvancedVisible = signal(false);
  protected readonly modes = [
    { mode: 'desktop', icon: 'fa-desktop', name: 'preview.component.html.Desktop' },
    { mode: 'mobile', icon: 'fa-mobile', name: 'preview.component.html.Mobile' },
  ] as const;

  protected readonly isResting = computed(() => !this.edited.isSaving() && !this.edited.selectedWidget());

  /** Many at once would hold the page up. All columns grow together. */
  protected readonly drawn = inParts(
    computed(() => this.edited.widgets().toSorted((a, b) => a.sortOrder - b.sortOrder)),
    () => 'rows',
  );
  private readonly frames = viewChildren(WidgetPlaceholderComponent);
  protected readonly selectedFrame = computed(() => this.frames().find((frame) => frame.isSelected()));

  constructor() {
    unsavedWork(this.edited);
  }

  /** Whoever works with the keyboard is back at the widget. */
  protected async onClose(): Promise<void> {
    const frame = this.selectedFrame();
    await this.edited.editWidget();
    frame?.focus();
  }
  protected onPreview(): void {
    this.edited.close();
    this.isPreview.set(true);
  }
}
