import { Component, computed, ElementRef, input, model, signal, viewChild } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { ControlPopupComponent } from './control-popup.component';
import { type Glyph, readGlyphs } from './font-glyphs';
import { LabelledDirective } from './labelled.directive';

const STEPS: Readonly<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1, ArrowUp: -8, ArrowDown: 8 };

/** Chooses a glyph of the icon font. Its value is the glyph's class ("fa-coffee"), or null. */
@Component({
  selector: 'icon-picker',
  imports: [ControlPopupComponent, LabelledDirective, TranslatePipe],
  templateUrl: './icon-picker.component.html',
  styleUrl: './icon-picker.component.css',
})
export class IconPickerComponent implements FormValueControl<string | null> {
  readonly value = model<string | null>(null);
  readonly disabled = input(false);
  /** From the field's rules: there is no way to have none. */
  readonly required = input(false);
  /** Stands there while none is chosen: a translation key. */
  readonly emptyText = input('icon-picker.component.html.No icon');

  protected readonly isOpen = signal(false);
  protected readonly search = signal('');
  protected readonly glyphs = signal<readonly Glyph[]>([]);
  protected readonly found = computed(() => {
    const words = this.search().toLowerCase().split(/\s+/);
    return this.glyphs().filter(({ names }) => words.every((word) => names.includes(word)));
  });
  private readonly button = viewChild.required<ElementRef<HTMLButtonElement>>('button');

  focus(): void {
    this.button().nativeElement.focus();
  }

  protected onToggle(): void {
    if (!this.glyphs().length) this.glyphs.set(readGlyphs());
    this.search.set('');
    this.isOpen.update((isOpen) => !isOpen);
  }
  protected onChoose(name: string | null): void {
    this.value.set(name);
    this.isOpen.set(false);
  }
  /** The arrows lead through the glyphs, as through a table. */
  protected onKey(event: Event, list: HTMLElement): void {
    const step = STEPS[(event as KeyboardEvent).key];
    if (!step) return;
    event.preventDefault();
    const glyphs = [...list.children] as HTMLElement[];
    const index = glyphs.indexOf(document.activeElement as HTMLElement);
    const next = index < 0 ? 0 : index + step; // from the search field to the first
    glyphs[Math.min(Math.max(next, 0), glyphs.length - 1)]?.focus();
  }
}
