import { Component, computed, input, model, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ColorControlComponent } from '@velko/core/forms/color-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LengthFieldComponent } from './length-field.component';
import { getStyleProp, setStyleProp } from './style-text';

/** The style rules of the object or of one of its widgets: the usual ones as fields, all of them as a text. */
@Component({
  selector: 'style-fields',
  imports: [ColorControlComponent, FormFieldComponent, LengthFieldComponent, TranslatePipe],
  templateUrl: './style-fields.component.html',
  styleUrl: './style-fields.component.css',
})
export class StyleFieldsComponent {
  readonly style = model.required<string>();
  /** What shows in the fields while there are no rules: a widget without any follows its object. */
  readonly inherited = input('');
  /** The font colour that holds as long as none is set. */
  readonly fontColor = input('#FFFFFF');
  readonly isAdvancedVisible = model.required<boolean>();

  protected readonly alignments = [
    { value: 'left', name: 'widgets-editor.component.html.Left' },
    { value: 'center', name: 'widgets-editor.component.html.Center' },
    { value: 'right', name: 'widgets-editor.component.html.Right' },
  ];
  protected readonly values = computed(() => {
    const style = this.style() || this.inherited();
    return {
      backgroundColor: getStyleProp(style, 'background-color') || '#FFFFFF',
      color: getStyleProp(style, 'color') || this.fontColor(),
      align: getStyleProp(style, 'text-align'),
      padding: getStyleProp(style, 'padding'),
      margin: getStyleProp(style, 'margin'),
    };
  });

  /** The change that is still going on: what is typed or picked in one go is one value, not one for each letter. */
  private readonly last = signal({ name: '', from: '', to: '' });

  protected setStyleProp(name: string, value: string | null): void {
    const [last, style] = [this.last(), this.style()];
    const from = last.name === name && last.to === style ? last.from : style;
    const to = setStyleProp(from, name, value?.trim() ?? '');
    this.last.set({ name, from, to });
    this.style.set(to);
  }
}
