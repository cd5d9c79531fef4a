import { Component, inject, input, linkedSignal, model, type WritableSignal } from '@angular/core';
import { NgbDropdown, NgbDropdownMenu, NgbDropdownToggle } from '@ng-bootstrap/ng-bootstrap/dropdown';
import { TranslatePipe } from '@ngx-translate/core';
import { KitStyles } from '../styles/kit/kit-styles';
import { toggled } from './toggled';

/** Which of a list's tags are ticked. One that no record carries any more is not: its box is gone. */
export function tickedTags(tags: () => readonly string[]): WritableSignal<readonly string[]> {
  return linkedSignal<readonly string[], readonly string[]>({
    source: tags,
    computation: (now, before) => before?.value.filter((tag) => now.includes(tag)) ?? [],
  });
}

/** Offers a list's tags to be ticked, beside its search field: <tag-filter listTools [tags]="tags()" [(ticked)]="ticked" /> */
@Component({
  selector: 'tag-filter',
  imports: [NgbDropdown, NgbDropdownMenu, NgbDropdownToggle, TranslatePipe],
  template: `
    <div class="h-100" ngbDropdown autoClose="outside" placement="bottom-end">
      <button
        type="button"
        class="btn btn-light"
        ngbDropdownToggle
        [class.active]="ticked().length"
        [title]="'tag-filter.component.html.Tags' | translate"
      >
        <i class="fa fa-angle-down"></i>
      </button>
      <div class="overflow-auto" style="max-height: 60vh" ngbDropdownMenu>
        @for (tag of tags(); track tag) {
          <label class="dropdown-item d-flex gap-2">
            <input
              type="checkbox"
              class="form-check-input flex-shrink-0"
              [id]="'Tag' + $index"
              [checked]="ticked().includes(tag)"
              (change)="onToggleTag(tag)"
            />
            {{ tag }}
          </label>
        } @empty {
          <p class="dropdown-item-text">{{ 'tag-filter.component.html.No tags found' | translate }}</p>
        }
      </div>
    </div>
  `,
})
export class TagFilterComponent {
  readonly tags = input.required<readonly string[]>();
  /** In the order in which they were ticked. */
  readonly ticked = model.required<readonly string[]>();

  constructor() {
    inject(KitStyles);
  }

  protected onToggleTag(tag: string): void {
    this.ticked.update((tags) => toggled(tags, tag));
  }
}
