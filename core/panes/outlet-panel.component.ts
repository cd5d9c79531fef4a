import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Location } from '@angular/common';
import { Component, inject, input, linkedSignal, output, signal, ViewEncapsulation } from '@angular/core';
import { ActivatedRoute, Router, RouterOutlet } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * What the router shows in a named outlet, on a panel that slides in over the page:
 * <outlet-panel outlet="activity" title="…Edit activity" (closed)="list.reload()" />
 * The page stays as it is behind it. Screens inside close the panel with `close()`, as Escape and the browser's Back do.
 */
@Component({
  selector: 'outlet-panel',
  imports: [CdkTrapFocus, RouterOutlet, TranslatePipe],
  template: `
    <button
      type="button"
      class="panel-shade"
      tabindex="-1"
      aria-hidden="true"
      [class.open]="isOpen()"
      (click)="close()"
    ></button>
    <div
      class="sliding-panel"
      role="dialog"
      aria-modal="true"
      [class.open]="isOpen()"
      [inert]="!isOpen()"
      [attr.aria-label]="title() | translate"
      [cdkTrapFocus]="isOpen()"
      [cdkTrapFocusAutoCapture]="isOpen()"
      (keydown.escape)="onEscape($event)"
    >
      <header>
        <h2 cdkFocusInitial tabindex="-1">{{ shownTitle() | translate }}</h2>
        <button
          type="button"
          class="icon-btn"
          [title]="'outlet-panel.component.html.Close' | translate"
          (click)="close()"
        >
          <i class="fa fa-times"></i>
        </button>
      </header>
      <div class="panel-content">
        <router-outlet [name]="outlet()" (activate)="onOpened()" (deactivate)="onClosed()" />
      </div>
    </div>
  `,
  styleUrl: './outlet-panel.component.css',
  encapsulation: ViewEncapsulation.None,
})
export class OutletPanelComponent {
  private readonly history = inject(Location);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);

  readonly outlet = input.required<string>();
  /** A translation key. */
  readonly title = input.required<string>();
  readonly closed = output<void>();
  protected readonly isOpen = signal(false);
  /** While it slides away it is still called after what was in it. */
  protected readonly shownTitle = linkedSignal<{ title: string; isOpen: boolean }, string>({
    source: () => ({ title: this.title(), isOpen: this.isOpen() }),
    computation: ({ title, isOpen }, before) => (isOpen ? title : (before?.value ?? title)),
  });
  /** Has the keyboard again once the panel is closed. */
  private readonly opener = signal<Element | null>(null);
  /** The last step in the browser's history opened the panel. */
  private readonly isLastStep = signal(false);

  /** Shows something there: the segment that follows the outlet's name in the address. */
  async open(path: string): Promise<void> {
    this.isLastStep.set(await this.navigate([path]));
  }
  /** Takes that step back: otherwise the browser's Back would open again what is done with. */
  async close(): Promise<void> {
    if (!this.isLastStep()) await this.navigate(null);
    else this.history.back();
    this.isLastStep.set(false);
  }

  /** A menu that is open in the panel takes the key for itself, but hears of it last. */
  protected onEscape(event: Event): void {
    requestAnimationFrame(() => {
      if (!event.defaultPrevented) void this.close();
    });
  }
  protected onOpened(): void {
    this.opener.set(document.activeElement);
    this.isOpen.set(true);
  }
  protected onClosed(): void {
    this.isLastStep.set(false);
    this.isOpen.set(false);
    (this.opener() as HTMLElement | null)?.focus();
    this.closed.emit();
  }
  private navigate(path: readonly string[] | null): Promise<boolean> {
    const to = [{ outlets: { [this.outlet()]: path } }];
    return this.router.navigate(to, { relativeTo: this.route, replaceUrl: !path });
  }
}
