import { Component, computed, input } from '@angular/core';
import type { ChartSeries } from '@velko/core/charts/chart.component';

/** Counts below their answers: one row for each period. Style rules of an applet may pick out single cells. */
@Component({
  selector: 'figures-table',
  template: `
    <table>
      <thead>
        <tr>
          @if (isCompared()) {
            <td></td>
          }
          @for (label of labels(); track $index) {
            <th scope="col" [attr.data-value]="label">{{ label }}</th>
          }
        </tr>
      </thead>
      <tbody>
        @for (row of series(); track $index) {
          <tr>
            @if (isCompared()) {
              <th scope="row">{{ row.label }}</th>
            }
            @for (count of row.data; track $index) {
              <td [attr.data-value]="labels()[$index]" [attr.data-value-count]="count">{{ count }}</td>
            }
          </tr>
        }
      </tbody>
    </table>
  `,
  styleUrl: './figures-table.component.css',
})
export class FiguresTableComponent {
  readonly labels = input.required<readonly string[]>();
  readonly series = input.required<readonly ChartSeries[]>();
  protected readonly isCompared = computed(() => this.series().length > 1);
}
