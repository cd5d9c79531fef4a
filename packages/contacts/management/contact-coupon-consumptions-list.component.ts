import { formatDate } from '@angular/common';
import { Component, computed, inject, input, LOCALE_ID, signal } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { DeletionService } from '@velko/core/lists/deletion.service';
import { ListFrameComponent, type ListViewMode } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { loaded } from '@velko/core/lists/loaded';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ContactCouponConsumption } from '@velko/records/coupon';
import { CouponService } from '../shared/coupon.service';

/** When a contact has used a coupon. Whoever comes from the coupon sees the newest first, from the contact the oldest. */
@Component({
  selector: 'contact-coupon-consumptions-list',
  imports: [ListFrameComponent, ListItemComponent],
  template: `
    <list-frame
      fetchingText="contact-coupon-consumptions-list.component.html.Fetching consumptions"
      emptyText="contact-coupon-consumptions-list.component.html.No consumptions found"
      [isLoading]="consumptions.isLoading()"
      [hasFailed]="consumptions.hasFailed()"
      [isEmpty]="!consumptions.value().length"
      [(search)]="search"
      [(viewMode)]="viewMode"
      (retry)="consumptions.reload()"
    >
      @for (each of shown(); track each.consumption.contactCouponConsumptionGuid) {
        <list-item
          icon="fa-check"
          deleteText="contact-coupon-consumptions-list.component.html.Delete"
          [name]="each.date"
          [canDelete]="area.hasPermission('delete')"
          (delete)="onDelete(each.consumption)"
        >
        </list-item>
      }
    </list-frame>
  `,
})
export class ContactCouponConsumptionsListComponent {
  private readonly deletions = inject(DeletionService);
  private readonly locale = inject(LOCALE_ID);
  private readonly service = inject(CouponService);
  protected readonly area = inject(AppletArea);

  /** From the address. */
  readonly contactCouponGuid = input.required<string>();
  /** From the route. */
  readonly isNewestFirst = input(false);

  protected readonly search = signal('');
  protected readonly viewMode = signal<ListViewMode>('cards');
  protected readonly consumptions = loaded(
    this.contactCouponGuid,
    (guid) => this.service.getContactCouponConsumptions(guid),
    [],
  );
  protected readonly shown = computed(() => {
    const order = this.isNewestFirst() ? 'desc' : 'asc';
    return sortBy(this.consumptions.value(), 'createdDate', order)
      .map((consumption) => ({ consumption, date: this.write(consumption.createdDate) }))
      .filter(({ date }) => date.includes(this.search().trim()));
  });

  constructor() {
    breadCrumbs(() => [{ name: 'contact-coupon-consumptions-list.component.ts.Consumptions' }]);
  }

  private write(date: string): string {
    return `${formatDate(date, 'shortDate', this.locale)} ${formatDate(date, 'shortTime', this.locale)}`;
  }
  protected async onDelete({ contactCouponConsumptionGuid }: ContactCouponConsumption): Promise<void> {
    await this.deletions.delete({
      question: 'contact-coupon-consumptions-list.component.html.Do you want to delete this consumption?',
      success: 'contact-coupon-consumptions-list.component.ts.The consumption has been deleted',
      request: () => this.service.deleteContactCouponConsumption(contactCouponConsumptionGuid),
      list: this.consumptions,
    });
  }
}
