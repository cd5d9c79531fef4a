import { Component, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { printObject } from './print-object';

/** A button that prints the object alone, without the frame around it. */
@Component({
  selector: 'print-widget',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="btn btn-default" (click)="printObject()">
      <i [class]="'fa ' + printIcon()"></i>
      {{ printText() ?? ('print-widget.component.ts.Print' | translate) }}
    </button>
  `,
  styleUrl: './print-widget.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class PrintWidgetComponent {
  readonly printIcon = input('fa-print');
  readonly printText = input<string>();
  protected readonly printObject = printObject;
}
