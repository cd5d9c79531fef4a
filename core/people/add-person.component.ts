import { afterNextRender, Component, inject, Injector, input, output, viewChild } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import type { User } from '@velko/records/user';
import { KitStyles } from '../styles/kit/kit-styles';
import { type ChosenPerson, PersonSearchComponent } from './person-search.component';

/** A button that opens the search for a person: <add-person listStart text="…Add user" (choose)="onAdd($event)" />. */
@Component({
  selector: 'add-person',
  imports: [NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, PersonSearchComponent, TranslatePipe],
  template: `
    <div #menu="ngbDropdown" ngbDropdown autoClose="outside" class="add-menu" (openChange)="onOpen($event)">
      <button
        type="button"
        class="btn new-record"
        ngbDropdownToggle
        [class]="isQuiet() ? 'btn-light' : 'btn-primary'"
        [disabled]="disabled()"
        [title]="text() | translate"
      >
        <i class="fa" [class]="icon()"></i><span>{{ text() | translate }}</span
        ><i class="fa fa-angle-down"></i>
      </button>
      <!-- What was typed is still there when the menu opens again -->
      <div ngbDropdownMenu>
        <person-search
          [known]="known()"
          [knownText]="knownText()"
          [suggested]="suggested()"
          [onlySuggested]="onlySuggested()"
          (choose)="menu.close(); choose.emit($event)"
        />
      </div>
    </div>
  `,
})
export class AddPersonComponent {
  private readonly injector = inject(Injector);
  /** A translation key. */
  readonly text = input.required<string>();
  readonly icon = input('fa-plus');
  readonly disabled = input(false);
  /** Another button is what one came for. */
  readonly isQuiet = input(false);
  /** As in `person-search`. */
  readonly known = input<readonly number[]>([]);
  readonly knownText = input('');
  readonly suggested = input<readonly User[]>([]);
  readonly onlySuggested = input(false);
  readonly choose = output<ChosenPerson>();
  private readonly search = viewChild.required(PersonSearchComponent);

  constructor() {
    inject(KitStyles);
  }

  protected onOpen(isOpen: boolean): void {
    if (isOpen) afterNextRender(() => this.search().focus(), { injector: this.injector });
  }
}
