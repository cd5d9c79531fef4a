import {
  Component,
  effect,
  inject,
  input,
  inputBinding,
  model,
  outputBinding,
  untracked,
  ViewContainerRef,
} from '@angular/core';
import { loaded } from '@velko/core/lists/loaded';
import { declaredInputs } from '@velko/core/widgets/declared-inputs';
import type { Applet } from '@velko/records/applet';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import { widgets } from '../widgets';

/** Shows the settings editor that belongs to a placed widget. */
@Component({ selector: 'settings-editor', template: '' })
export class SettingsEditorComponent {
  private readonly container = inject(ViewContainerRef);

  readonly widget = model.required<AppletObjectWidget>();
  readonly applet = input.required<Applet>();
  readonly object = input.required<AppletObject>();

  private readonly editor = loaded(
    () => widgets[this.widget().widget!.selector]?.editor,
    (load) => load(),
  );

  constructor() {
    effect(() => {
      const component = this.editor.value();
      untracked(() => {
        this.container.clear();
        if (!component) return;
        const offered = { widget: this.widget, applet: this.applet, object: this.object };
        const bindings = Object.entries(declaredInputs(component, offered)).map(([name, value]) =>
          inputBinding(name, value),
        );
        const onChange = outputBinding<AppletObjectWidget>('widgetChange', (changed) => this.widget.set(changed));
        this.container.createComponent(component, { bindings: [...bindings, onChange] });
      });
    });
  }
}
