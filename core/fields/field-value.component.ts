import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type Field, FieldType } from '@velko/records/field';
import { fileAddress, shownAs } from '@velko/records/file-address';
import { FieldTextPipe } from './field-text.pipe';

/** An answer to read: its text, or the file that it names. */
@Component({
  selector: 'field-value',
  imports: [FieldTextPipe, TranslatePipe],
  template: `
    @if (!isFile()) {
      {{ value() | fieldText: field() : keepsIds() }}
    } @else if (address(); as address) {
      @switch (shownAs()) {
        @case ('picture') {
          <img alt="" loading="lazy" [src]="address" />
        }
        @case ('film') {
          <video controls playsinline preload="metadata"><source type="video/mp4" [src]="address" /></video>
        }
        @default {
          <a class="btn btn-light" target="_blank" rel="noopener" download [href]="address">
            <i class="fa fa-download"></i>{{ 'file-control.component.html.Download' | translate }}
          </a>
        }
      }
    }
  `,
  styles: `
    :is(a, video) {
      position: relative; /* above the link that covers a list's item */
    }
    :is(img, video) {
      display: block;
      max-width: 100%;
      max-height: var(--file-height, 20rem);
      border-radius: var(--v-radius-sm);
    }
  `,
})
export class FieldValueComponent {
  readonly field = input.required<Field>();
  readonly value = input<string | null>();
  /** Where the record's files lie. */
  readonly filesBaseUrl = input<string | null>();
  /** The record keeps the ids of choices, not the whole options. */
  readonly keepsIds = input(false);

  protected readonly isFile = computed(() => this.field().fieldType === FieldType.File);
  protected readonly address = computed(() => fileAddress(this.value(), this.filesBaseUrl()));
  protected readonly shownAs = computed(() => shownAs(this.value() ?? ''));
}
