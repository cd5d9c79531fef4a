import { Component, computed, effect, inject, input, linkedSignal, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/** What can be added: a person, a group, a plug-in. Texts are shown as they stand. */
export interface Candidate {
  readonly id: string | number;
  readonly name: string;
  readonly description?: string | null;
  readonly picture?: string | null;
  /** Stands in for a missing picture. */
  readonly icon?: string | null;
  /** The glyph stands in white on this colour. */
  readonly color?: string;
}

/**
 * A button that offers what a list does not hold yet:
 * <add-menu listStart text="…Add user group" emptyText="…All added" [candidates]="groups()" [add]="add" />
 * Who was chosen is no longer offered, so that a second click adds nobody twice.
 */
@Component({
  selector: 'add-menu',
  imports: [NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  templateUrl: './add-menu.component.html',
})
export class AddMenuComponent<T extends Candidate> {
  /** Translation keys. */
  readonly text = input.required<string>();
  /** There is nobody left. */
  readonly emptyText = input.required<string>();
  readonly candidates = input.required<readonly T[]>();
  readonly disabled = input(false);
  /** Another button is what one came for. */
  readonly isQuiet = input(false);
  /** Stores the choice; false when that failed, and it is offered again. */
  readonly add = input.required<(candidate: T) => Promise<boolean>>();

  /** A menu of fewer entries needs no search. */
  protected readonly fewest = 7;
  protected readonly term = signal('');
  /** Chosen, and still among the candidates until the list has been read again. */
  private readonly chosen = linkedSignal<readonly T[], readonly T['id'][]>({
    source: this.candidates,
    computation: (now, before) => before?.value.filter((id) => now.some((each) => each.id === id)) ?? [],
  });
  protected readonly offered = computed(() => this.candidates().filter(({ id }) => !this.chosen().includes(id)));
  protected readonly found = computed(() => {
    const term = this.term().trim().toLowerCase();
    return this.offered().filter(({ name }) => name.toLowerCase().includes(term));
  });

  constructor() {
    inject(KitStyles);
    effect(() => void this.chosen()); // also while the menu is closed: who was taken out is offered again
  }

  protected async onChoose(candidate: T): Promise<void> {
    this.chosen.update((ids) => [...ids, candidate.id]);
    if (!(await this.add()(candidate))) this.chosen.update((ids) => ids.filter((id) => id !== candidate.id));
  }
}
