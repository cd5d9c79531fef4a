import { NgTemplateOutlet } from '@angular/common';
import { afterRenderEffect, Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '../dialogs/dialog.service';
import { KitStyles } from '../styles/kit/kit-styles';

export interface Tab {
  /** A translation key, or a record's name. */
  readonly name: string;
  /** A glyph's class. */
  readonly icon: string;
  /** The tab's segment in the address. */
  readonly path: string;
}
/** A heading that opens and closes its tabs. */
export interface TabSection {
  readonly name: string;
  readonly icon: string;
  readonly tabs: readonly Tab[];
}

/** The frame of a feature with tabs: the open one's name and the way to the others at the left, its pane at the right. */
@Component({
  selector: 'tab-frame',
  imports: [NgTemplateOutlet, RouterLink, TranslatePipe],
  templateUrl: './tab-frame.component.html',
})
export class TabFrameComponent {
  private readonly dialogs = inject(DialogService);
  private readonly router = inject(Router);

  readonly tabs = input.required<readonly (Tab | TabSection)[]>();
  /** The address that the tabs' own segments follow. */
  readonly url = input.required<string>();
  /** The open tab's segment. */
  readonly active = input.required<string>();
  /** The open tab holds changes that another one would lose: the member is asked first. */
  readonly hasChanges = input(false);

  protected readonly openSections = signal<ReadonlySet<string>>(new Set());
  protected readonly title = computed(() => {
    const all = this.tabs().flatMap((entry) => ('tabs' in entry ? entry.tabs : entry));
    return all.find(({ path }) => path === this.active())?.name ?? '';
  });

  constructor() {
    inject(KitStyles);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // On a phone the tabs are a line that may be longer than the screen.
    afterRenderEffect(() => {
      if (this.active())
        host.querySelector('.tab-column .active')?.scrollIntoView({ block: 'nearest', inline: 'center' });
    });
  }

  protected onToggle({ name }: TabSection): void {
    this.openSections.update((open) =>
      open.has(name) ? new Set([...open].filter((n) => n !== name)) : new Set([...open, name]),
    );
  }
  /** The tab's link leads nowhere. That of an open tab may: an address without a tab opens the first one too. */
  protected isHere({ path }: Tab): boolean {
    return this.router.url === `${this.url()}/${path}`;
  }
  protected async onLeave({ path }: Tab): Promise<void> {
    const answer = await this.dialogs.confirm({
      title: 'tab-frame.component.html.Do you want to proceed and lose unsaved changes?',
      text: 'tab-frame.component.html.You have unsaved changes which will be lost if you do not save before proceeding.',
      confirmText: 'tab-frame.component.html.Continue',
      isDestructive: true,
    });
    if (answer) await this.router.navigate([`${this.url()}/${path}`]);
  }
}
