import {
  type Binding,
  Component,
  effect,
  input,
  type Type,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { loaded } from '../lists/loaded';
import { LoadingStateComponent } from '../lists/loading-state.component';

/**
 * A component that is downloaded when it is first shown, with its inputs and outputs as bindings:
 * <late-component [load]="load" [bindings]="bindings" text="…Fetching calendar" />
 * No `@defer`: a single one brings what it needs into the app's first download.
 */
@Component({
  selector: 'late-component',
  imports: [LoadingStateComponent],
  template: `
    @if (!component.value()) {
      <loading-state [text]="text()" [of]="component" />
    }
    <ng-container #place />
  `,
})
export class LateComponent {
  readonly load = input.required<() => Promise<Type<unknown>>>();
  readonly bindings = input<Binding[]>([]);
  /** While it is on its way: a translation key. */
  readonly text = input.required<string>();

  protected readonly component = loaded(this.load, (load) => load());
  /** Inside, not beside: the keyboard may wait here for what comes, and screen readers then have something to read. */
  private readonly place = viewChild.required('place', { read: ViewContainerRef });

  constructor() {
    effect(() => {
      const component = this.component.value();
      untracked(() => {
        this.place().clear();
        if (component) this.place().createComponent(component, { bindings: this.bindings() });
      });
    });
  }
}
