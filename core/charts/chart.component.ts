import { afterNextRender, Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  type ChartOptions,
  defaults,
  DoughnutController,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  PieController,
  PointElement,
  Tooltip,
} from 'chart.js';
import { BaseChartDirective, provideCharts } from 'ng2-charts';
import { inTurn } from '../lists/in-turn';

export type ChartType = 'bar' | 'horizontalBar' | 'pie' | 'doughnut' | 'line';
/** One count for each label. */
export interface ChartSeries {
  readonly label: string;
  readonly data: readonly number[];
}

/** A dark and a light one alternate, so that neighbours differ without their hue too. */
const COLORS = [
  ...['#0b6370', '#f6b73c', '#8d4a8f', '#7fb2d9', '#b3441e', '#8ccfae'],
  ...['#3b4a94', '#f2a49b', '#5f6a1c', '#cdb5e6', '#7a2a3c', '#d9c9a3'],
];
const registerables = [
  ...[BarController, DoughnutController, LineController, PieController],
  ...[ArcElement, BarElement, LineElement, PointElement],
  ...[CategoryScale, LinearScale, Legend, Tooltip],
];

const HEIGHT = 15;
const MAX_NAMED = 20;
const MAX_LINES = 3;

/** In one line a long answer would leave the figures no room. So much of it tells it from the others. */
function inLines(label: string): string[] {
  const lines = label.match(/\S.{0,15}(?!\S)|\S+/g) ?? [label];
  return lines.length > MAX_LINES ? [...lines.slice(0, MAX_LINES - 1), `${lines[MAX_LINES - 1]} …`] : lines;
}
/** Many stand aslant below their figures, where there is room for one line each, but a longer one. */
const inLine = (label: string): string[] => [label.replace(/^(.{30}).{3,}$/su, '$1 …')];

/** A chart as wide as its place. What it says to those who can't see it stands inside: <chart …><table>…</table></chart> */
@Component({
  selector: 'chart',
  imports: [BaseChartDirective],
  providers: [provideCharts({ registerables })],
  template: `
    @if (options(); as options) {
      @for (kind of [type()]; track kind) {
        <canvas
          baseChart
          [type]="kind === 'horizontalBar' ? 'bar' : kind"
          [labels]="$any(names())"
          [datasets]="$any(datasets())"
          [options]="options"
        >
          <ng-content />
        </canvas>
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }
    /* Out of the flow: a canvas that was drawn wide must not keep its place from getting narrower. */
    canvas {
      position: absolute;
    }
    @media print {
      canvas {
        max-width: 100%;
        height: auto !important;
      }
    }
  `,
  host: { '[style.height.rem]': 'height()' },
})
export class ChartComponent {
  readonly type = input.required<ChartType>();
  readonly labels = input.required<readonly string[]>();
  readonly series = input.required<readonly ChartSeries[]>();
  /** Round charts always have one. */
  readonly hasLegend = input(false);

  protected readonly isRound = computed(() => this.type() === 'pie' || this.type() === 'doughnut');
  protected readonly datasets = computed(() =>
    this.series().map(({ label, data }, index) => {
      const color = COLORS[index % COLORS.length];
      const line = this.type() === 'line' ? { borderColor: color, pointBackgroundColor: color } : {};
      const bar = { maxBarThickness: 44, categoryPercentage: 0.7, barPercentage: 0.92 };
      return { label, data, backgroundColor: this.isRound() ? COLORS : color, ...line, ...bar };
    }),
  );

  private readonly isUpright = computed(() => this.type() === 'bar' || this.type() === 'line');
  /** The labels as they stand beside or below the figures. */
  protected readonly names = computed(() => {
    const isAslant = this.isUpright() && this.labels().length > 8;
    return this.labels().map(isAslant ? inLine : inLines);
  });
  /** Where there is no room for the name of an answer, the chart leaves it out. Hundreds have room nowhere. */
  protected readonly height = computed(() => {
    const names = this.names().slice(0, MAX_NAMED);
    if (this.isUpright()) return HEIGHT + Math.max(0, ...names.flat().map(({ length }) => length - 16)) * 0.35;
    const highest = Math.max(0, ...names.map(({ length }) => length));
    const lines = this.isRound() ? names.flat().length : names.length * highest;
    return Math.max(HEIGHT, 5 + lines * 1.2);
  });

  /** The colours of the page around it, once it stands there. */
  private readonly tokens = signal<((name: string) => string) | undefined>(undefined);
  protected readonly options = computed((): ChartOptions | undefined => {
    const token = this.tokens();
    if (!token) return undefined;
    const isLying = this.type() === 'horizontalBar';
    const quiet = {
      grid: { display: false },
      border: { color: token('--v-line') },
      ticks: { maxRotation: 90 },
    };
    const ruled = {
      grid: { color: token('--v-line') },
      border: { display: false },
      beginAtZero: true,
      // Plain digits, as in the tables beside: the first number written as its language does takes a phone 100 ms.
      ticks: { precision: 0, maxTicksLimit: 5, callback: String },
    };
    const hole = this.series().length > 1 ? '42%' : '62%';
    return {
      animation: false, // one that is still moving misses that its place gets narrower
      maintainAspectRatio: false,
      color: token('--v-muted'),
      indexAxis: isLying ? 'y' : 'x',
      scales: this.isRound() ? {} : { x: isLying ? ruled : quiet, y: isLying ? quiet : ruled },
      elements: {
        arc: { borderWidth: 3, borderColor: token('--v-surface') },
        bar: { borderRadius: 5, borderSkipped: 'start' },
        line: { borderWidth: 3, tension: 0.3 },
        point: { radius: 4, hoverRadius: 6 },
      },
      plugins: {
        tooltip: { callbacks: { title: ([figure]) => this.labels()[figure!.dataIndex]! } },
        legend: {
          // Not by the directive's own input: whenever that changes, it leaves new figures out.
          display: this.isRound() || this.hasLegend(),
          position: 'bottom',
          maxHeight: Infinity, // else it is cut off at half of the chart
          labels: { boxWidth: 12, boxHeight: 12, useBorderRadius: true, borderRadius: 3, padding: 16 },
        },
      },
      ...(this.type() === 'doughnut' && { cutout: hole }),
    };
  });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const readTokens = () => {
      const style = getComputedStyle(element);
      Object.assign(defaults.font, { family: style.getPropertyValue('--v-font'), size: 13 });
      this.tokens.set((name) => style.getPropertyValue(name).trim());
    };
    afterNextRender(() => inTurn(readTokens));
  }
}
