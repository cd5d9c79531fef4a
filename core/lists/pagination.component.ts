import { Component, input, output } from '@angular/core';
import { NgbPagination, NgbPaginationNext, NgbPaginationPrevious } from '@ng-bootstrap/ng-bootstrap/pagination';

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
})
export class PaginationComponent {
  readonly totalItems = input.required<number>();
  readonly pageSize = input(50);
  readonly currentPage = input(1);
  readonly previousText = input('');
  readonly nextText = input('');
  readonly pageChange = output<number>();

  protected onPageChange(page: number): void {
    if (page !== this.currentPage()) this.pageChange.emit(page); // the control also reports the page it is given
  }
}
