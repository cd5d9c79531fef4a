import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import type { Applet } from '@velko/records/applet';
import type { Activity } from '@velko/records/planner';
import { type ActivityPlace, type ActivityRights, type ActivityStep, allowedSteps } from './activity-steps';
import { ClosedByBackDirective } from './closed-by-back.directive';
import { SharedActivitySigningComponent, type SignedActivity } from './shared-activity-signing.component';

/**
 * What can be done with an activity, or with all that are marked. The steps of signing open in place. Without anything to
 * offer nothing shows.
 */
@Component({
  selector: 'shared-activity-menu',
  imports: [
    ClosedByBackDirective,
    NgbDropdown,
    NgbDropdownMenu,
    NgbDropdownToggle,
    SharedActivitySigningComponent,
    TranslatePipe,
  ],
  templateUrl: './shared-activity-menu.component.html',
  styleUrl: './shared-activity-menu.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class SharedActivityMenuComponent {
  readonly applet = input.required<Applet>();
  readonly activities = input.required<readonly Activity[]>();
  readonly rights = input.required<ActivityRights>();
  /** The time that the whole screen goes by. */
  readonly now = input.required<number>();
  readonly place = input<ActivityPlace>('opened');
  readonly onActivitySigned = output<readonly SignedActivity[]>();
  /** "Delete" was pressed: the host asks first. */
  readonly onDeleteActivity = output<void>();

  protected readonly isMarked = computed(() => this.place() === 'marked');
  protected readonly steps = computed(() => allowedSteps(this.activities(), this.rights(), this.now(), this.place()));
  protected readonly isOpen = signal(false);
  /** At most one step is open, and only as long as it is allowed. */
  protected readonly openStep = linkedSignal<readonly ActivityStep[], ActivityStep | undefined>({
    source: () => (this.isOpen() ? this.steps() : []),
    computation: (steps, before) => steps.find((step) => step === before?.value),
  });
  private readonly signing = viewChild(SharedActivitySigningComponent);
  protected readonly isSigning = computed(() => !!this.signing()?.isSigning());

  constructor() {
    inject(KitStyles);
  }

  protected onToggle(step: ActivityStep): void {
    this.openStep.update((open) => (open === step ? undefined : step));
  }
  protected onSigned(signed: readonly SignedActivity[]): void {
    const isDone = signed.length === this.activities().length;
    const { id } = this.openStep()!;
    if (isDone && (id === 'sign' || id === 'reject')) this.openStep.set(undefined);
    this.onActivitySigned.emit(signed);
  }
}
