import {
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  contentChild,
  ElementRef,
  inject,
  input,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { type FieldTree, FormField, type ReadonlyFieldState, type ValidationError } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

let count = 0;

/**
 * One row of a form: label, control, and below it what is wrong with its value. Without a control in it, it is a text to
 * type: <form-field isRequired label="…Name" [field]="form.fields.name" />, with `rows` one of several lines. Else the
 * control is any native one or one of ours; the label belongs to it. An error without a message of its own gets a general
 * one. What else stands beside the label, a help icon for example, is given with the attribute `labelEnd`.
 */
@Component({
  selector: 'form-field',
  imports: [FormField, TranslatePipe],
  template: `
    <label class="form-label" [attr.for]="id">
      <span [id]="id + '-label'">{{ label() | translate }}</span>
      @if (isRequired()) {
        <i class="fa fa-asterisk required-field"></i>
      }
      <ng-content select="[labelEnd]" />
    </label>
    <ng-content>
      @if (rows(); as rows) {
        <textarea
          class="form-control"
          [rows]="rows"
          [placeholder]="label() | translate"
          [formField]="text()"
        ></textarea>
      } @else {
        <input
          class="form-control"
          [type]="type()"
          [attr.autocomplete]="autocomplete()"
          [placeholder]="label() | translate"
          [formField]="text()"
        />
      }
    </ng-content>
    @if (errors().length) {
      <div [id]="id + '-error'">
        @for (error of errors(); track error.kind) {
          <p class="field-error"><i class="fa fa-exclamation-circle"></i> {{ messageOf(error) | translate }}</p>
        }
      </div>
    }
    @if (hint(); as text) {
      <p class="field-hint" [id]="id + '-hint'">{{ text | translate }}</p>
    }
  `,
  styleUrl: './form-field.component.css',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'field', '(click)': 'onClick($event)' },
})
export class FormFieldComponent {
  /** Translation keys. */
  readonly label = input.required<string>();
  readonly hint = input<string>();
  /** A star says that it must be filled in. */
  readonly isRequired = input(false, { transform: booleanAttribute });
  readonly field = input<() => ReadonlyFieldState<unknown>>();
  /** Of a text. */
  readonly type = input<'text' | 'email' | 'tel' | 'url'>('text');
  readonly rows = input<number | string>();
  readonly autocomplete = input<string>();

  /** What takes the keyboard in a control of ours, as `labelled` or an editor reports it. */
  readonly control = signal<HTMLElement | undefined>(undefined);

  protected readonly id = `field-${++count}`;
  /** What is wrong, as soon as the member has changed the value or tried to save. */
  protected readonly errors = computed(() => {
    const field = this.field()?.();
    const isTried = field?.dirty() || field?.touched();
    // A text that cannot be read never becomes the value; its error names the control instead.
    const errors = field?.errors() ?? [];
    const unread = errors.filter((error) => error.formField);
    return isTried && !unread.length ? errors : unread;
  });
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly text = computed(() => this.field() as FieldTree<string>);
  private readonly given = contentChild(FormField);
  private readonly own = viewChild(FormField);
  private readonly bound = computed(() => this.given() ?? this.own());

  constructor() {
    inject(KitStyles);
    this.host.addEventListener('blur', (event) => this.onBlur(event), { capture: true });
    afterRenderEffect(() => {
      const native =
        this.bound()?.element ??
        this.host.querySelector(':scope > :is(input, select, textarea), :scope > .input-group > input');
      const control = this.control() ?? native;
      if (control && (control === this.control() || 'labels' in control)) this.connect(control);
    });
  }

  /** An editor is no native control, to which the browser itself would lead. */
  protected onClick({ target }: Event): void {
    const isForEditor = target instanceof HTMLLabelElement && target.htmlFor === this.id && !target.control;
    if (isForEditor) document.getElementById(this.id)?.focus();
  }
  protected messageOf({ kind, message }: ValidationError): string {
    if (message) return message;
    return kind === 'required'
      ? 'form-field.component.html.Required field'
      : 'form-field.component.html.This value cannot be used';
  }

  /** Gives the control its label, its red edge, and to screen readers the texts below it. */
  private connect(control: Element): void {
    const isInvalid = this.errors().length > 0;
    const texts = [isInvalid && `${this.id}-error`, this.hint() && `${this.id}-hint`].filter(Boolean).join(' ');
    control.id = this.id;
    control.classList.toggle('is-invalid', isInvalid);
    control.setAttribute('aria-invalid', String(isInvalid));
    // The label as a whole would also read out the tools beside it. A button's own text is what is chosen so far.
    const value = control instanceof HTMLButtonElement ? this.id : '';
    control.setAttribute('aria-labelledby', `${this.id}-label ${value}`.trim());
    if (texts) control.setAttribute('aria-describedby', texts);
    else control.removeAttribute('aria-describedby');
  }
  /** Whoever only passes through a field has made no mistake yet: the form does not hear of it. */
  private onBlur(event: FocusEvent): void {
    if (event.target === this.bound()?.element && !this.field()?.().dirty()) event.stopPropagation();
  }
}
