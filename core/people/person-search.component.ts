import {
  Component,
  computed,
  debounced,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { User } from '@velko/records/user';
import { loaded } from '../lists/loaded';
import { LoadingStateComponent } from '../lists/loading-state.component';
import { PersonService } from '../users/person.service';
import { isValidEmail } from './valid-email';

/** Who was chosen. Somebody without an account has an address only. */
export type ChosenPerson = User | { readonly email: string; readonly userGuid?: undefined };
const PAUSE_MS = 300;

/** Finds a person by the whole e-mail address (the Velko-ID): nobody gets to read who else there is. */
@Component({
  selector: 'person-search',
  imports: [LoadingStateComponent, TranslatePipe],
  templateUrl: './person-search.component.html',
  styleUrl: './person-search.component.css',
})
export class PersonSearchComponent {
  private readonly persons = inject(PersonService);

  /** The `userId`s of those who can't be chosen, and the translation key that says why. */
  readonly known = input<readonly number[]>([]);
  readonly knownText = input('');
  /** Those that may be read anyway: they are offered until a whole address is typed. */
  readonly suggested = input<readonly User[]>([]);
  /** Nobody else can be chosen. */
  readonly onlySuggested = input(false);
  readonly choose = output<ChosenPerson>();

  protected readonly typed = signal('');
  /** An address that was copied often brings a blank along. */
  private readonly term = computed(() => this.typed().trim());
  protected readonly isValid = computed(() => !this.onlySuggested() && isValidEmail(this.term()));
  private readonly paused = debounced(this.term, PAUSE_MS);
  protected readonly answer = loaded(
    () => (this.isValid() && isValidEmail(this.paused.value()) ? this.paused.value() : undefined),
    async (email) => ({ email, persons: await this.persons.findPersons(email) }),
  );
  /** The answer for exactly what stands in the field: an account must not be made for half an address. */
  protected readonly found = computed(() => {
    const answer = this.answer.value();
    return answer?.email === this.term() ? answer : undefined;
  });
  protected readonly offered = computed(() => {
    if (this.isValid()) return this.found()?.persons.filter(({ userId }) => !this.known().includes(userId)) ?? [];
    const term = this.term().toLowerCase();
    return this.suggested().filter(({ name, email }) => `${name} ${email}`.toLowerCase().includes(term));
  });
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

  focus(): void {
    this.field().nativeElement.focus();
  }
  /** Takes the person that was found. A form around the search must not be sent by it. */
  protected onEnter(event: Event): void {
    event.preventDefault();
    const [person] = this.offered();
    if (person) this.choose.emit(person);
  }
}
