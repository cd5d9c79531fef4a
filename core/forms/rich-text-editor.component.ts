import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  model,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { Jodit } from 'jodit/esm/index.js';
import 'jodit/esm/plugins/clean-html/clean-html.js';
import 'jodit/esm/plugins/clipboard/clipboard.js';
import 'jodit/esm/plugins/image-properties/image-properties.js';
import 'jodit/esm/plugins/justify/justify.js';
import 'jodit/esm/plugins/resizer/resizer.js';
import 'jodit/esm/plugins/select/select.js'; // the little menus of tables, pictures and links need it
import 'jodit/esm/plugins/select-cells/select-cells.js';
import 'jodit/esm/plugins/source/source.js';
import { editedHtml, safeHtml, withoutHold } from '../markup/safe-html';
import { NotificationService } from '../notifications/notification.service';
import { unsavedWork } from '../panes/unsaved-work.service';
import { TranslationService } from '../translation/translation.service';
import { Uploader } from '../uploads/uploader';
import { FormFieldComponent } from './form-field.component';
import { pastedHtml, typedAddress } from './rich-text-source';
import { SWEDISH } from './rich-text-swedish';

const UPLOADS = { api: 'backend', resource: 'api/appletfiles/upload' } as const;
const BUTTONS = 'paragraph,|,bold,italic,underline,|,ul,ol,align,|,link,image,table,|,brush,eraser,|,undo,redo,source';

/** What was copied last in any of the editors: it keeps its looks when it is pasted. */
let copied = '';

/** The editor itself: heavy, so only `rich-text-control` uses it, and loads it when it is shown. */
@Component({
  selector: 'rich-text-editor',
  template: '<textarea #host></textarea>',
  styleUrls: ['../../node_modules/jodit/es2021/jodit.min.css', './rich-text-editor.component.css'],
  encapsulation: ViewEncapsulation.None,
  host: { '[class.locked]': 'disabled()' },
})
export class RichTextEditorComponent {
  private readonly uploader = inject(Uploader);
  private readonly field = inject(FormFieldComponent, { optional: true });
  private readonly notifications = inject(NotificationService);
  private readonly translation = inject(TranslationService);

  readonly value = model.required<string | null>();
  readonly disabled = input(false);
  private readonly host = viewChild.required<ElementRef<HTMLTextAreaElement>>('host');

  private readonly uploads = signal(0);

  constructor() {
    const isUploading = computed(() => this.uploads() > 0);
    unsavedWork({ hasChanges: isUploading, isSaving: isUploading, isUpload: true });
    let editor: Jodit | undefined;
    let held = ''; // the text as the editor has it: neither given back to it, nor taken for a change
    const report = (html: string) => html !== held && this.value.set((held = html));
    effect(() => {
      const value = this.value();
      if (value !== held) {
        held = safeHtml(value);
        if (editor) editor.value = held;
      }
      editor ??= this.make(held, report);
      editor.setReadOnly(this.disabled());
    });
    inject(DestroyRef).onDestroy(() => editor?.destruct());
  }

  private make(html: string, report: (html: string) => void): Jodit {
    const host = this.host().nativeElement;
    host.value = html;
    const editor = Jodit.make(host, {
      buttons: BUTTONS,
      toolbarAdaptive: false,
      useNativeTooltip: true, // its own would cover the size of a new table
      disablePlugins: ['wrap-nodes'], // it puts loose text into paragraphs: a change that nobody has made
      minHeight: 220,
      tabIndex: 0, // else the keyboard reaches neither the text nor its tools
      allowTabNavigation: true,
      language: this.translation.useLang,
      i18n: { sv: SWEDISH },
      // Both would load scripts from another site.
      sourceEditor: 'area',
      beautifyHTML: false,
      hidePoweredByJodit: true,
      showCharsCounter: false,
      showWordsCounter: false,
      showXPathInStatusbar: false,
      // The texts come clean; nothing else in them is the editor's to change.
      cleanHTML: {
        removeEmptyElements: false,
        fillEmptyParagraph: false,
        replaceNBSP: false,
        replaceOldTags: false,
        singleQuotesInFontFamily: false,
        denyTags: false,
        safeLinksTarget: false,
        sandboxIframesInContent: false,
        convertUnsafeEmbeds: false,
        sanitizer: editedHtml,
      },
      image: { selectImageAfterClose: false }, // the next picture would take its place
      uploader: {
        url: UPLOADS, // without one it takes no pictures that are dropped on the text
        customUploadFunction: (data: FormData, show: (percent: number) => void) => this.upload(data, show),
      },
    } as object);
    editor.editor.role = 'textbox'; // else its label means nothing to screen readers
    editor.editor.ariaMultiLine = 'true';
    this.field?.control.set(editor.editor);
    editor.editor.addEventListener('paste', (event) => this.onPaste(event as ClipboardEvent, editor));
    editor.events
      .on('afterGetValueFromEditor', (text: { value: string }) => (text.value = withoutHold(text.value)))
      .on('afterCopy', (html: string) => (copied = html));
    // The dialog of a link tells what was typed, that of a picture doesn't.
    const links = new MutationObserver((changes) => {
      for (const link of changes.map(({ target }) => target as Element)) {
        const typed = link.getAttribute('href') ?? '';
        const address = typedAddress(typed);
        if (address !== typed) link.setAttribute('href', address);
      }
    });
    links.observe(editor.editor, { subtree: true, attributeFilter: ['href'] });
    // The pictures stand in the text now, or a message says why not.
    editor.events.on('filesWereUploaded', () => {
      report(editor.value);
      this.uploads.update((count) => count - 1);
    });
    editor.events.on('change', report).on('input blur', () => report(editor.value)); // "change" comes a moment late
    return editor;
  }

  private onPaste(event: ClipboardEvent, editor: Jodit): void {
    const html = event.clipboardData?.getData('text/html') ?? '';
    const text = new DOMParser().parseFromString(html, 'text/html').body.textContent.trim();
    if (!text && event.clipboardData?.files.length) {
      event.preventDefault();
      editor.events.fire('beforePaste', event); // its uploader waits for it
    } else if (html) {
      event.preventDefault();
      const isOwn = copied && html.includes(copied);
      const pasted = isOwn ? { html: copied } : pastedHtml(html);
      editor.s.insertHTML(editedHtml(pasted.html));
      if (pasted.hasLostPictures) {
        this.notifications.toastrError('rich-text-editor.component.ts.Add the pictures of this text by themselves');
      }
    }
  }
  /** Stores pictures that are chosen or dropped, and answers in the editor's own way. */
  private async upload(data: FormData, show: (percent: number) => void): Promise<object> {
    const files = [...data.values()].filter((value) => value instanceof File);
    const target = { ...UPLOADS, accept: '.jpg,.jpeg,.png,.gif', maxMegabytes: 5 };
    this.uploads.update((count) => count + 1);
    const send = async (file: File) => {
      try {
        return [await this.uploader.send(file, target, (part) => show(100 * part))];
      } catch (failure) {
        // The editor's own message would go with the editor, which may be closed by then.
        this.notifications.toastrError(failure);
        return [];
      }
    };
    const stored = (await Promise.all(files.map(send))).flat();
    const paths = stored.map(({ filePath }) => filePath);
    return { success: true, data: { baseurl: '', files: paths, isImages: paths.map(() => true) } };
  }
}
