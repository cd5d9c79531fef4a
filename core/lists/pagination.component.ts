import { Component, inject, input, output, ViewEncapsulation } from '@angular/core';
import { NgbPagination, NgbPaginationNext, NgbPaginationPrevious } from '@ng-bootstrap/ng-bootstrap/pagination';
import { KitStyles } from '../styles/kit/kit-styles';

/** The page numbers of a list that arrives page by page. Shows nothing while all fits on one page. */
@Component({
  selector: 'pagination',
  imports: [NgbPagination, NgbPaginationNext, NgbPaginationPrevious],
  template: `
    @if (totalItems() > pageSize()) {
      <ngb-pagination
        [collectionSize]="totalItems()"
        [pageSize]="pageSize()"
        [page]="currentPage()"
        [maxSize]="7"
        [rotate]="true"
        (pageChange)="onPageChange($event)"
      >
        <ng-template ngbPaginationPrevious>{{ previousText() }} <i class="fa fa-angle-left"></i></ng-template>
        <ng-template ngbPaginationNext>{{ nextText() }} <i class="fa fa-angle-right"></i></ng-template>
      </ngb-pagination>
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
  `,
  encapsulation: ViewEncapsulation.None,
})
export class PaginationComponent {
  readonly totalItems = input.required<number>();
  readonly pageSize = input(50);
  readonly currentPage = input(1);
  readonly previousText = input('');
  readonly nextText = input('');
  readonly pageChange = output<number>();

  constructor() {
    inject(KitStyles);
  }

  protected onPageChange(page: number): void {
    if (page !== this.currentPage()) this.pageChange.emit(page); // the control also reports the page it is given
  }
}
