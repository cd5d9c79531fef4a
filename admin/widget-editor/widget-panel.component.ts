import { afterNextRender, Component, computed, ElementRef, inject, input, model, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { setting } from '@velko/core/widgets/widget-editor';
import type { Applet } from '@velko/records/applet';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import { EditorPanelComponent } from './editor-panel.component';
import { LengthFieldComponent } from './length-field.component';
import { SettingsEditorComponent } from './settings-editor.component';
import { StyleFieldsComponent } from './style-fields.component';

const VALID_ID = /^[a-zA-Z0-9]*$/;

/** Changes one placed widget: its own settings, its style, and what all widgets have. */
@Component({
  selector: 'widget-panel',
  imports: [
    ChoiceFieldComponent,
    EditorPanelComponent,
    FormFieldComponent,
    LengthFieldComponent,
    SettingsEditorComponent,
    StyleFieldsComponent,
    TranslatePipe,
  ],
  templateUrl: './widget-panel.component.html',
  styleUrl: './widget-panel.component.css',
})
export class WidgetPanelComponent {
  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();
  readonly object = input.required<AppletObject>();
  /** Shown as long as no other loading text is set. */
  readonly ownLoadingText = input<string>();
  readonly isAdvancedVisible = model.required<boolean>();
  readonly closed = output<void>();
  protected readonly isUploading = inject(UnsavedWorkService).isUploading;

  protected readonly tabs = [
    { id: 'content', name: 'widgets-editor.component.html.Content' },
    { id: 'style', name: 'widgets-editor.component.html.Style' },
    { id: 'settings', name: 'widgets-editor.component.html.Settings' },
  ];
  protected readonly activeTab = signal('content');
  protected readonly loaders = [
    { id: 'circles', text: 'widgets-editor.component.html.Circles' },
    { id: 'waves', text: 'widgets-editor.component.html.Waves' },
    { id: 'chasing-dots', text: 'widgets-editor.component.html.Dots' },
  ];
  protected readonly loaderType = setting(this.widget, 'loaderType', 'circles');
  protected readonly loadingText = setting(this.widget, 'loadingText', '');
  protected readonly collapsedHeight = setting(this.widget, 'collapsedHeight', '');
  protected readonly typedId = signal<string | undefined>(undefined);
  protected readonly id = computed(() => this.typedId() ?? this.widget().id ?? '');
  protected readonly isInvalidId = computed(() => !VALID_ID.test(this.typedId() ?? ''));

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // What opened the panel may be gone with the object's own one.
    afterNextRender(() => element.querySelector('h3')?.focus({ preventScroll: true }));
  }

  protected onId(id: string): void {
    this.typedId.set(id);
    if (!this.isInvalidId()) this.widget.update((widget) => ({ ...widget, id }));
  }
  protected onStyle(style: string): void {
    this.widget.update((widget) => ({ ...widget, style }));
  }
}
