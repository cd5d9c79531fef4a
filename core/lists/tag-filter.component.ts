import { Component, input, linkedSignal, model, type WritableSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { FilterDropComponent } from './filter-drop.component';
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
  imports: [FilterDropComponent, TranslatePipe],
  template: `
    <filter-drop text="tag-filter.component.html.Tags" [isActive]="ticked().length > 0">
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
    </filter-drop>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class TagFilterComponent {
  readonly tags = input.required<readonly string[]>();
  /** In the order in which they were ticked. */
  readonly ticked = model.required<readonly string[]>();

  protected onToggleTag(tag: string): void {
    this.ticked.update((tags) => toggled(tags, tag));
  }
}
