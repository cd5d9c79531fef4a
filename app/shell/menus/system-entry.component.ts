import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { currentAddress } from './current-address';

/** <li systemEntry="…">: an entry of the system menu. Its text is a translation key; any other stands as it is. */
@Component({
  selector: 'li[systemEntry]',
  imports: [TranslatePipe],
  template: `
    @let text = systemEntry() | translate;
    <a [class]="linkClass()" [href]="address()" [title]="text" (click)="onClick($event)">
      <i [class]="icon()"></i>
      <span class="nav-label">{{ text }}</span>
      <ng-content />
    </a>
  `,
  host: { '[class.active]': 'isActive()' },
})
export class SystemEntryComponent {
  private readonly current = currentAddress();

  readonly systemEntry = input.required<string>();
  readonly icon = input.required<string>();
  readonly address = input('#/');
  readonly linkClass = input('');
  /** Done instead of opening the address. */
  readonly run = input<() => unknown>();
  protected readonly isActive = computed(() => this.address() !== '#/' && this.address() === this.current());

  protected onClick(event: Event): void {
    const run = this.run();
    if (!run) return;
    event.preventDefault();
    run();
  }
}
