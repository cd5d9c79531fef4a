import { Component, computed, inject, input, output, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';

/** How many numbers stand on each side of the present one. */
const REACH = 1;

/** The numbers to choose from, with null for each gap: 1 … 5 6 7 … 20. */
export function pageNumbers(page: number, count: number): (number | null)[] {
  const from = Math.min(page - REACH, count - 2 * REACH);
  const to = Math.max(page + REACH, 1 + 2 * REACH);
  const shown = Array.from({ length: count }, (_, index) => index + 1).filter(
    (each) => each === 1 || each === count || (each >= from && each <= to),
  );
  return shown.flatMap((each, index) => (index && each - shown[index - 1]! > 1 ? [null, each] : [each]));
}

/**
 * The page numbers of a list that arrives page by page. Shows nothing while all fits on one page. Written here, since the
 * library's own brings its translations along, into the first download of every visitor.
 */
@Component({
  selector: 'pagination',
  imports: [TranslatePipe],
  template: `
    @if (count() > 1) {
      <nav [attr.aria-label]="'pagination.component.ts.Pages' | translate">
        <ul class="pagination">
          <li class="page-item" [class.disabled]="currentPage() <= 1">
            <button
              type="button"
              class="page-link"
              [disabled]="currentPage() <= 1"
              [attr.aria-label]="'pagination.component.ts.Previous' | translate"
              (click)="pageChange.emit(currentPage() - 1)"
            >
              <i class="fa fa-angle-left"></i>
            </button>
          </li>
          @for (number of numbers(); track $index) {
            <li class="page-item" [class.active]="number === currentPage()" [class.disabled]="!number">
              @if (number) {
                <button
                  type="button"
                  class="page-link"
                  [attr.aria-current]="number === currentPage() ? 'page' : null"
                  (click)="onPage(number)"
                >
                  {{ number }}
                </button>
              } @else {
                <span class="page-link">…</span>
              }
            </li>
          }
          <li class="page-item" [class.disabled]="currentPage() >= count()">
            <button
              type="button"
              class="page-link"
              [disabled]="currentPage() >= count()"
              [attr.aria-label]="'pagination.component.ts.Next' | translate"
              (click)="pageChange.emit(currentPage() + 1)"
            >
              <i class="fa fa-angle-right"></i>
            </button>
          </li>
        </ul>
      </nav>
    }
  `,
  styles: `
    pagination .pagination {
      --bs-pagination-color: var(--v-text);
      --bs-pagination-hover-color: var(--v-text);
      --bs-pagination-hover-bg: var(--v-sunken);
      --bs-pagination-active-bg: var(--v-accent);
      --bs-pagination-active-border-color: var(--v-accent);
      --bs-pagination-border-color: var(--v-line);
      --bs-pagination-font-size: var(--v-size-md);
      flex-wrap: wrap;
      margin: 0;
    }
    pagination .page-link {
      display: grid;
      min-width: var(--v-control);
      min-height: var(--v-control);
      place-items: center;
    }
    /* One line in the hand */
    @media (max-width: 576px) {
      pagination .page-link {
        padding-inline: 0.25rem;
      }
      pagination span.page-link {
        min-width: 1.125rem;
        padding-inline: 0;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class PaginationComponent {
  readonly totalItems = input.required<number>();
  readonly pageSize = input(50);
  readonly currentPage = input(1);
  readonly pageChange = output<number>();

  protected readonly count = computed(() => Math.ceil(this.totalItems() / this.pageSize()));
  protected readonly numbers = computed(() => pageNumbers(this.currentPage(), this.count()));

  constructor() {
    inject(KitStyles);
  }

  protected onPage(page: number): void {
    if (page !== this.currentPage()) this.pageChange.emit(page);
  }
}
