import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { unlessGone } from '@velko/core/api/until-gone';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { KitStyles } from '@velko/core/styles/kit/kit-styles';
import { type Contact, contactName } from '@velko/records/contact';
import { EcommerceContactService } from '../shared/ecommerce-contact.service';

/** Finds a customer in the shop's contact register. */
@Component({
  selector: 'contact-picker',
  imports: [LoadingStateComponent, NgbDropdown, NgbDropdownItem, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  templateUrl: './contact-picker.component.html',
  host: { class: 'field' },
})
export class ContactPickerComponent {
  private readonly service = inject(EcommerceContactService);

  readonly contactRegisterGuid = input.required<string>();
  readonly contactGuid = input.required<string | null>();
  /** Null: the order is nobody's in the register. */
  readonly changeContact = output<Contact | null>();

  protected readonly nameOf = contactName;
  private readonly chosen = signal<Contact | undefined>(undefined);
  private readonly stored = loaded(
    () => (this.chosen()?.contactGuid === this.contactGuid() ? undefined : (this.contactGuid() ?? undefined)),
    (guid) => unlessGone(this.service.getContact(guid)),
  );
  /** Whom the order belongs to, as far as it is known. */
  protected readonly contact = computed(() =>
    [this.chosen(), this.stored.value()].find((each) => each && each.contactGuid === this.contactGuid()),
  );

  protected readonly term = signal('');
  protected readonly found = loaded(
    () => (this.term().trim() ? { guid: this.contactRegisterGuid(), term: this.term() } : undefined),
    async ({ guid, term }) => sortBy((await this.service.getContacts(guid, term)).contacts, 'name', 'asc'),
  );

  private readonly field = viewChild<ElementRef<HTMLInputElement>>('field');

  constructor() {
    inject(KitStyles);
    // Whoever opens the menu types.
    afterRenderEffect(() => this.field()?.nativeElement.focus());
  }

  protected onChangeContact(contact: Contact | null): void {
    this.chosen.set(contact ?? undefined);
    this.changeContact.emit(contact);
  }
}
