import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  Injector,
  input,
  model,
  ViewEncapsulation,
} from '@angular/core';
import { css } from '@codemirror/lang-css';
import { Compartment, EditorState } from '@codemirror/state';
import { EditorView } from '@codemirror/view';
import { basicSetup } from 'codemirror';
import { FormFieldComponent } from './form-field.component';

/** The editor itself: heavy, so only `code-control` uses it, and loads it when it is shown. */
@Component({
  selector: 'code-editor',
  template: '',
  styleUrl: './code-editor.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class CodeEditorComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly field = inject(FormFieldComponent, { optional: true });

  readonly value = model.required<string | null>();
  readonly disabled = input(false);

  /** With the editor's own line ends: showing a text must not change it. */
  private readonly text = computed(() => (this.value() ?? '').replace(/\r\n?/g, '\n'));

  constructor() {
    afterNextRender(() => this.make()); // it measures its lines on the page
  }

  private make(): void {
    const lock = new Compartment();
    const report = EditorView.updateListener.of(({ docChanged, state }) => {
      if (docChanged && state.doc.toString() !== this.text()) this.value.set(state.doc.toString());
    });
    const view = new EditorView({ parent: this.host, extensions: [basicSetup, css(), lock.of([]), report] });
    this.field?.control.set(view.contentDOM);
    this.injector.get(DestroyRef).onDestroy(() => view.destroy());

    const show = () => {
      const text = this.text();
      const isShown = text === view.state.doc.toString();
      const isLocked = this.disabled();
      view.dispatch({
        changes: isShown ? undefined : { from: 0, to: view.state.doc.length, insert: text },
        effects: lock.reconfigure([EditorState.readOnly.of(isLocked), EditorView.editable.of(!isLocked)]),
      });
    };
    effect(show, { injector: this.injector });
  }
}
