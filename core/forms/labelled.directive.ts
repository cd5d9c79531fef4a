import { Directive, ElementRef, inject } from '@angular/core';
import { FormFieldComponent } from './form-field.component';

/** Stands on the part of a control that takes the keyboard: the label and the error of the form field belong to it. */
@Directive({ selector: '[labelled]' })
export class LabelledDirective {
  constructor() {
    inject(FormFieldComponent, { optional: true })?.control.set(
      inject<ElementRef<HTMLElement>>(ElementRef).nativeElement,
    );
  }
}
