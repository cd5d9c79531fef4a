import {
  afterNextRender,
  Component,
  computed,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { Applet } from '@velko/records/applet';
import { KitStyles } from '../styles/kit/kit-styles';
import type { Answers } from './answers';
import { toggled } from '../lists/toggled';
import { type AnswerKeeping, FieldQuestionComponent } from './field-question.component';

let count = 0;

/** All groups one after the other, one at a time, or as panels that open and close. */
export type GroupViewMode = 'steps' | 'expandcollapse' | '';

/** The fields of a form in their groups, to be answered. */
@Component({
  selector: 'field-questions',
  imports: [FieldQuestionComponent, TranslatePipe],
  templateUrl: './field-questions.component.html',
  styles: 'h3 { outline: 0; }', // there is nothing to press
})
export class FieldQuestionsComponent {
  private readonly injector = inject(Injector);

  readonly answers = input.required<Answers>();
  readonly keeping = input.required<AnswerKeeping>();
  readonly viewMode = input<GroupViewMode>('');
  readonly applet = input<Applet>();

  protected readonly id = `questions-${++count}`;
  protected readonly groups = computed(() => this.answers().groups());
  /** The position of the group that is open in steps. With another number of groups it is another form. */
  protected readonly step = linkedSignal({ source: () => this.groups().length, computation: () => 0 });
  /** The positions of the panels that are open. */
  private readonly open = signal<readonly number[]>([0]);
  /** In steps there is one. */
  private readonly heading = viewChild<ElementRef<HTMLElement>>('heading');

  constructor() {
    inject(KitStyles);
  }

  /** The way to a step is free once all before it are right, and the way back always: a file may fail later. */
  protected canOpen(step: number): boolean {
    const before = this.groups().slice(0, step);
    return step <= this.step() || before.every(({ isValid }) => isValid());
  }
  protected isShown(index: number): boolean {
    if (this.viewMode() === 'steps') return index === this.step();
    return this.viewMode() !== 'expandcollapse' || this.open().includes(index);
  }
  /** "Next" stands below a group, perhaps far down: the new one begins in view, and there the keyboard goes on. */
  protected onStep(step: number): void {
    this.step.set(step);
    afterNextRender(() => this.heading()?.nativeElement.focus(), { injector: this.injector });
  }
  protected onToggle(index: number): void {
    this.open.update((open) => toggled(open, index));
  }
}
