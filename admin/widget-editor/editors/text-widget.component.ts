import { Component, computed, effect, inject, input, model } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { RichTextControlComponent } from '@velko/core/forms/rich-text-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { setting, type WidgetEditor } from '@velko/core/widgets/widget-editor';
import type { AppletObject, AppletObjectWidget } from '@velko/records/applet-object';
import type { AppletObjectText } from '@velko/viewer/renderers/text/object-texts';
import { AppletObjectTextService } from '../applet-object-text.service';
import { asStored, isTyped, type WrittenText } from '../written-text';

/** Writes the rich text of a text widget. A stored text can be changed only once it is here: it would be overwritten. */
@Component({
  selector: 'text-widget',
  imports: [FormFieldComponent, LoadingStateComponent, RichTextControlComponent],
  template: `
    @if (text(); as text) {
      <form-field label="text-widget.component.html.Text">
        <rich-text-control
          [value]="text.content"
          (valueChange)="onTyping(text, $event ?? '')"
          (focusin)="onFocus($event)"
        />
      </form-field>
    } @else {
      <loading-state [of]="texts" text="text.component.ts.Loading text" />
    }
  `,
})
export class TextWidgetEditorComponent implements WidgetEditor {
  private readonly textService = inject(AppletObjectTextService);
  private readonly translate = inject(TranslateService);

  readonly widget = model.required<AppletObjectWidget>();
  readonly object = input.required<AppletObject>();

  /** A new widget has none until it is read from the backend again. */
  private readonly textName = setting<string | null>(this.widget, 'textName', null);
  private readonly shown = setting<WrittenText | null>(this.widget, 'text', null);
  private readonly isTyped = computed(() => isTyped(this.shown()));
  /** Once it is saved, the stored one is read again: others may have changed it since. */
  protected readonly texts = loaded(
    () => (this.textName() && !this.isTyped() ? this.object().appletObjectGuid : undefined),
    (guid) => this.textService.getAll(guid),
  );
  protected readonly text = computed((): WrittenText | null => {
    const stored = this.texts.value();
    if (this.isTyped() || !stored) return this.shown();
    return asStored(stored.find(({ name }) => name === this.textName()) ?? this.newText());
  });

  private readonly placeholder = this.translate.instant('text-widget.component.ts.Enter your text here') as string;

  constructor() {
    effect(() => {
      if (!this.textName() && !this.shown()) this.onTyping(asStored(this.newText()), this.placeholder);
    });
  }

  protected onTyping(text: WrittenText, content: string): void {
    this.shown.set({ ...text, content });
  }
  /** What stands in a new text is there to be written over. */
  protected onFocus({ target }: Event): void {
    // The press that brought the focus puts the cursor somewhere first.
    requestAnimationFrame(() => {
      if (this.text()?.content === this.placeholder) getSelection()?.selectAllChildren(target as Node);
    });
  }

  private newText(): AppletObjectText {
    const { appletObjectId } = this.object();
    return {
      appletObjectTextId: 0,
      appletObjectTextGuid: '',
      appletObjectId,
      name: this.textName() ?? '',
      content: '',
    };
  }
}
