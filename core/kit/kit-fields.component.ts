import { Component } from '@angular/core';
import { KitFormComponent } from './kit-form.component';

@Component({
  selector: 'kit-fields',
  imports: [KitFormComponent],
  template: `
    @for (state of states; track state.name) {
      <section class="pane mb-4">
        <div class="pane-body">
          <h3 class="fs-5 mb-1">{{ state.name }}</h3>
          <p class="text-secondary mb-4">{{ state.text }}</p>
          <kit-form [state]="state.name" />
        </div>
      </section>
    }
  `,
})
export class KitFieldsComponent {
  protected readonly states = [
    { name: 'Filled', text: 'As most members see it.' },
    { name: 'Empty', text: 'Required, but nothing is wrong yet: errors wait for a change or a try to save.' },
    { name: 'Invalid', text: 'After a try to save.' },
    { name: 'Disabled', text: 'While something is being saved.' },
  ] as const;
}
