import { Component, computed, debounced, inject, input, output, signal } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FieldFilterComponent } from '@velko/core/fields/field-filter.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import type { FilterRule } from '@velko/records/field-filter';
import { ContactCouponService } from '../shared/contact-coupon.service';
import { ContactService } from '../shared/contact.service';
import { OpenRegisterComponent } from './open-register.component';

const ALL = 1_000_000;
const PAUSE_MS = 300;

/** Gives a coupon to all contacts that lack it, or to those that a search finds: exactly those that the button counts. */
@Component({
  selector: 'add-contacts',
  imports: [
    FieldFilterComponent,
    LoadingStateComponent,
    NgbDropdown,
    NgbDropdownMenu,
    NgbDropdownToggle,
    TranslatePipe,
  ],
  templateUrl: './add-contacts.component.html',
})
export class AddContactsComponent {
  private readonly contacts = inject(ContactService);
  private readonly coupons = inject(ContactCouponService);
  private readonly notifications = inject(NotificationService);
  protected readonly area = inject(AppletArea);
  protected readonly open = inject(OpenRegisterComponent);

  readonly couponGuid = input.required<string>();
  readonly added = output<void>();

  protected readonly isOpen = signal(false);
  protected readonly search = signal('');
  protected readonly rules = signal<readonly FilterRule[]>([]);
  private readonly asked = computed(() => ({ search: this.search().trim(), rules: this.rules() }));
  private readonly paused = debounced(this.asked, PAUSE_MS);
  protected readonly answer = loaded(
    () => (this.isOpen() ? this.paused.value() : undefined),
    async (asked) => {
      const guid = this.open.contactRegisterGuid();
      const found = await this.contacts.getContactsWithoutCoupon(guid, this.couponGuid(), { ...asked, pageSize: ALL });
      return { asked, ids: found.contacts.map(({ contactId }) => contactId) };
    },
  );
  /** The answer for exactly what is asked on screen: nobody else may get the coupon. */
  protected readonly found = computed(() => {
    const answer = this.answer.value();
    const isCurrent = answer?.asked === this.asked() && !this.answer.isLoading() && !this.answer.hasFailed();
    return isCurrent ? answer.ids : undefined;
  });
  protected readonly isAdding = signal(false);

  reload(): void {
    this.answer.reload();
  }
  protected async onAddContacts(ids: readonly number[], menu: NgbDropdown): Promise<void> {
    this.isAdding.set(true);
    const success = 'coupon-contacts-list.component.ts.The contacts have got the coupon';
    const isDone = await this.notifications.report(this.coupons.postContacts(this.couponGuid(), ids), success);
    this.isAdding.set(false);
    if (!isDone) return this.answer.reload();
    menu.close(); // it lies over those who have just got the coupon
    this.added.emit();
  }
}
