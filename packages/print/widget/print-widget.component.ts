import { Component, inject, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { printObject } from './print-object';

/** A button that prints the object alone, without the frame around it. The phone app can't print and shows none. */
@Component({
  selector: 'print-widget',
  imports: [TranslatePipe],
  template: `
    @if (!isPhone) {
      <button type="button" class="btn btn-default" (click)="printObject()">
        <i [class]="'fa ' + printIcon()"></i>
        {{ printText() ?? ('print-widget.component.ts.Print' | translate) }}
      </button>
    }
  `,
  styleUrl: './print-widget.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class PrintWidgetComponent {
  protected readonly isPhone = inject(ENVIRONMENT).environment === 'phone';
  readonly printIcon = input('fa-print');
  readonly printText = input<string>();
  protected readonly printObject = printObject;
}
