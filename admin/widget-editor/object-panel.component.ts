import { Component, inject, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ApiService } from '@velko/core/api/api.service';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import type { LayoutTemplate } from '@velko/records/layout-template';
import { EditedObject } from './edited-object';
import { EditorPanelComponent } from './editor-panel.component';
import { StyleFieldsComponent } from './style-fields.component';
import { WidgetPaletteComponent } from './widget-palette.component';

/** What the object is built of, and how it looks as a whole. */
@Component({
  selector: 'object-panel',
  imports: [
    CheckControlComponent,
    EditorPanelComponent,
    LoaderComponent,
    StyleFieldsComponent,
    TranslatePipe,
    WidgetPaletteComponent,
  ],
  templateUrl: './object-panel.component.html',
  styleUrl: './object-panel.component.css',
})
export class ObjectPanelComponent {
  private readonly api = inject(ApiService);
  protected readonly edited = inject(EditedObject);

  readonly isAdvancedVisible = model.required<boolean>();

  protected readonly tabs = [
    { id: 'widgets', name: 'widgets-editor.component.html.Widgets' },
    { id: 'style', name: 'widgets-editor.component.html.Style' },
    { id: 'settings', name: 'widgets-editor.component.html.Settings' },
  ];
  protected readonly activeTab = signal('widgets');
  protected readonly layoutTemplates = loaded(
    () => (this.activeTab() === 'settings' ? 'api/layouttemplates/?type=2' : undefined),
    (path) => this.api.get<LayoutTemplate[]>(path),
  );
}
