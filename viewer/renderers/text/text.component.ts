import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { address } from '@velko/core/api/address';
import { loaded } from '@velko/core/lists/loaded';
import { LoaderComponent } from '@velko/core/lists/loader.component';
import { RichTextDirective } from '@velko/core/markup/rich-text.directive';
import { SafePipe } from '@velko/core/pipes/safe.pipe';
import type { AppletObject } from '@velko/records/applet-object';
import { SharedReads } from '../../program/shared-reads';
import type { AppletObjectText } from './object-texts';

/** Shows one rich text of the object; a long one may start cut, with a bar that opens it. */
@Component({
  selector: 'text',
  imports: [LoaderComponent, RichTextDirective, SafePipe, TranslatePipe],
  templateUrl: './text.component.html',
  styleUrl: './text.component.css',
})
export class TextComponent {
  private readonly reads = inject(SharedReads);

  readonly object = input<AppletObject>();
  readonly textName = input<string>();
  /** A text that is there already: none is loaded then. */
  readonly text = input<AppletObjectText>();
  /** A length with its unit. */
  readonly collapsedHeight = input<string>();
  readonly style = input<string | null>();
  readonly loaderType = input('circles');
  readonly loadingText = input('text.component.ts.Loading text');

  protected readonly texts = loaded(
    () => (this.textName() && !this.text() ? this.object()?.appletObjectGuid : undefined),
    (guid) => this.reads.get<AppletObjectText[]>(address`api/appletobjecttexts/${guid}`),
    [],
  );
  protected readonly content = computed(
    () => (this.text() ?? this.texts.value().find(({ name }) => name === this.textName()))?.content,
  );
  protected readonly isCollapsed = linkedSignal(() => !!this.collapsedHeight());
}
