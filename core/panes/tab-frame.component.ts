import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  afterRenderEffect,
  booleanAttribute,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { toggled } from '../lists/toggled';
import { KitStyles } from '../styles/kit/kit-styles';

export interface Tab {
  /** A translation key, or a record's name. */
  readonly name: string;
  /** A glyph's class. */
  readonly icon: string;
  /** The tab's segment in the address. */
  readonly path: string;
  /** The heading above the tabs while it is open, where the name alone doesn't say enough. */
  readonly title?: string;
}
/** A heading that opens and closes its tabs. */
export interface TabSection {
  /** Where its tabs are parts of one screen: that screen's segment, which then is the open one. */
  readonly path?: string;
  readonly name: string;
  readonly icon: string;
  readonly tabs: readonly Tab[];
  /** Else it begins open where it holds the open tab. */
  readonly startsClosed?: boolean;
}

/** The frame of a feature with tabs: the open one's name and the way to the others at the left, its pane at the right. */
@Component({
  selector: 'tab-frame',
  imports: [NgTemplateOutlet, RouterLink, TranslatePipe],
  templateUrl: './tab-frame.component.html',
})
export class TabFrameComponent {
  private readonly injector = inject(Injector);

  readonly tabs = input.required<readonly (Tab | TabSection)[]>();
  /** The address that the tabs' own segments follow. */
  readonly url = input.required<string>();
  /** The list from which one has come, where its own tabs are hidden meanwhile; and the list's name. */
  readonly back = input<{ readonly url: string; readonly name: string }>();
  /** The browser's Back leads past all tabs that have been open, to the page before. */
  readonly isOneStep = input(false, { transform: booleanAttribute });
  /** The open tab's segment. */
  readonly active = input.required<string>();

  /** Tabs of something that one of these tabs shows: they take the place of these, with a way back. */
  private readonly inner = signal(0);
  private readonly outer = inject(TabFrameComponent, { optional: true, skipSelf: true });
  protected readonly isHidden = computed(() => this.inner() > 0);
  protected readonly wayBack = computed(() => this.back() ?? this.outer?.openTab());
  private readonly openTab = computed(() => ({
    url: `${this.url()}/${this.active()}`,
    name: this.open()?.name ?? '',
  }));

  /** Those that the member has opened, and whatever holds the open tab. */
  protected readonly openSections = linkedSignal<string, ReadonlySet<string>>({
    source: this.active,
    computation: (active, before) => {
      const sections = untracked(this.tabs).filter(
        (entry) => 'tabs' in entry && !entry.startsClosed && entry.tabs.some(({ path }) => path === active),
      );
      return new Set([...(before?.value ?? []), ...sections.map(({ name }) => name)]);
    },
  });
  protected readonly open = computed((): Pick<Tab, 'name' | 'title'> | undefined => {
    const all = this.tabs().flatMap((entry) => ('tabs' in entry ? [entry, ...entry.tabs] : entry));
    return all.find(({ path }) => path === this.active());
  });

  constructor() {
    inject(KitStyles);
    this.outer?.inner.update((count) => count + 1);
    inject(DestroyRef).onDestroy(() => this.outer?.inner.update((count) => count - 1));
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a phone the tabs are a line that may be longer than the screen.
    afterRenderEffect(() => {
      if (this.tabs().length && this.active())
        host.querySelector('.tab-column .active')?.scrollIntoView({ block: 'nearest', inline: 'center' });
    });
  }

  protected onToggle({ name }: TabSection, section: HTMLElement): void {
    this.openSections.update((open) => toggled(open, name));
    // On a phone its tabs follow it in the line, and may lie beyond the edge.
    const read = () => section.scrollIntoView({ block: 'nearest', inline: 'start' });
    if (this.openSections().has(name)) afterNextRender({ read }, { injector: this.injector });
  }
}
