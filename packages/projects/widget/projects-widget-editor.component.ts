import { Component, computed, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { ChoiceFieldComponent } from '@velko/core/widgets/choice-field.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObjectWidget } from '@velko/records/applet-object';
import { readSettings } from '@velko/records/layout-template';
import { PROJECTS_WIDGET_DEFAULTS as DEFAULTS, type ProjectsWidgetSettings } from '@velko/records/project';

/** Which projects a widget lists, and what it shows of each. */
@Component({
  selector: 'projects-widget-editor',
  imports: [CheckControlComponent, ChoiceFieldComponent, FormFieldComponent, TranslatePipe],
  template: `
    <choice-field
      label="projects-widget-editor.component.html.Show projects"
      [choices]="choices"
      [(value)]="projectType"
    />
    <hr />
    <form-field label="projects-widget-editor.component.html.Header">
      <input #text id="Header" class="form-control" [value]="header()" (input)="header.set(text.value)" />
    </form-field>
    <h4 class="form-label">{{ 'projects-widget-editor.component.html.Modules' | translate }}</h4>
    @for (module of modules; track module.flag) {
      <check-control
        [text]="module.text"
        [checked]="settings()[module.flag]"
        (checkedChange)="onModuleChange(module.flag, $event)"
      />
    }
  `,
})
export class ProjectsWidgetEditorComponent implements WidgetEditor {
  readonly widget = model.required<AppletObjectWidget>();

  protected readonly projectType = setting<string>(this.widget, 'projectType', DEFAULTS.projectType);
  protected readonly header = setting(this.widget, 'header', DEFAULTS.header);
  protected readonly settings = computed((): ProjectsWidgetSettings => ({
    ...DEFAULTS,
    ...readSettings(this.widget().settings),
  }));

  protected readonly choices = [
    { id: 'public', text: 'projects-widget-editor.component.html.Public projects' },
    { id: 'user', text: 'projects-widget-editor.component.html.User projects' },
  ];
  protected readonly modules = [
    { flag: 'showFiles', text: 'projects-widget-editor.component.html.File archive' },
    { flag: 'showCalendar', text: 'projects-widget-editor.component.html.Calendar' },
    { flag: 'showForms', text: 'projects-widget-editor.component.html.Forms' },
    { flag: 'showMaps', text: 'projects-widget-editor.component.html.Maps' },
    { flag: 'showDrawings', text: 'projects-widget-editor.component.html.Drawings' },
    { flag: 'showMembers', text: 'projects-widget-editor.component.html.Members' },
  ] as const;

  /** All of them are stored together. */
  protected onModuleChange(flag: keyof ProjectsWidgetSettings, isOn: boolean): void {
    this.widget.set({ ...this.widget(), settings: { ...this.settings(), [flag]: isOn } });
  }
}
