import { type Binding, Component, effect, inject, input, type Type, untracked, ViewContainerRef } from '@angular/core';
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
  `,
})
export class LateComponent {
  private readonly container = inject(ViewContainerRef);

  readonly load = input.required<() => Promise<Type<unknown>>>();
  readonly bindings = input<Binding[]>([]);
  /** While it is on its way: a translation key. */
  readonly text = input.required<string>();

  protected readonly component = loaded(this.load, (load) => load());

  constructor() {
    effect(() => {
      const component = this.component.value();
      untracked(() => {
        this.container.clear();
        if (component) this.container.createComponent(component, { bindings: this.bindings() });
      });
    });
  }
}
