import {
  afterEveryRender,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  resource,
  signal,
  untracked,
  viewChildren,
  ViewEncapsulation,
} from '@angular/core';
import { Router } from '@angular/router';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import type { Applet } from '@velko/records/applet';
import { AppletObjectDetailComponent } from '@velko/viewer/object/applet-object-detail.component';
import { AppletAddress } from '@velko/viewer/page/applet-address';
import { PageMetadata } from '@velko/viewer/page/page-metadata';
import { AppGlobals } from '@velko/viewer/session/app-globals';
import { FailurePages } from '../failure-pages.service';
import { AppletMenuService } from '../menus/applet-menu.service';
import { AppletOpener } from './applet-opener';
import { Channel } from './channel';
import { isNamed } from './expect-applet';
import { type ObjectView, showObject } from './object-views';

const LEAVING_MS = 2000;
const SCROLLED_PX = 50;

/** The screen of an applet: loads it for the channel that it is shown on, and shows its cover or one of its objects. */
@Component({
  selector: 'velko-applet',
  imports: [AppletObjectDetailComponent],
  templateUrl: './applet.component.html',
  styleUrls: [
    '../../../viewer/styles/object-changes.css', // here, since other pages show no objects
    './applet.component.css',
  ],
  encapsulation: ViewEncapsulation.None,
  host: { '(window:scroll)': 'onScroll()' },
})
export class AppletComponent {
  private readonly addresses = inject(AppletAddress);
  private readonly channel = inject(Channel);
  private readonly failurePages = inject(FailurePages);
  protected readonly globals = inject(AppGlobals);
  private readonly menus = inject(AppletMenuService);
  private readonly metadata = inject(PageMetadata);
  private readonly opener = inject(AppletOpener);
  private readonly router = inject(Router);
  private readonly isPhone = inject(ENVIRONMENT).environment === 'phone';

  /** From the address. */
  readonly appletUrl = input<string>();
  readonly objectUrl = input<string>();
  /** Covers are fetched afresh by each new host. */
  protected readonly dt = Date.now();

  private readonly target = computed(() => this.channel.readTarget(this.appletUrl(), this.objectUrl()));
  private readonly key = computed(() => this.target().key);
  /** A scanned code changes it, also for the applet on screen. */
  private readonly currentChannel = computed(() => this.channel.current());
  private readonly answer = resource({
    params: () => ({ key: this.key(), channel: this.currentChannel() }),
    loader: ({ params: { key, channel } }) => this.opener.read(key, channel),
  });

  /** The applet that the address names, once it is the one on screen. */
  protected readonly applet = computed(() => {
    const open = this.globals.applet();
    return open && isNamed(open, this.key()) ? open : undefined;
  });
  private readonly wanted = computed(() => {
    const applet = this.applet();
    return applet && (this.target().objectUrl ?? applet.startObject?.url);
  });
  private readonly animation = computed(() => (this.applet()?.animation || undefined)?.split(';') ?? []); // may be empty
  protected readonly views = linkedSignal<string | undefined, readonly ObjectView[]>({
    source: this.wanted,
    computation: (url, before) => {
      const isLoading = untracked(() => !!this.details().at(-1)?.isLoading());
      return showObject(url, this.animation().length > 0, before?.value ?? [], isLoading);
    },
  });
  private readonly details = viewChildren(AppletObjectDetailComponent);

  /** Of what the page shows. A style that asks for it would look through all lists whenever one of them grows. */
  protected readonly hasHeading = signal(true);

  constructor() {
    afterEveryRender(() => this.hasHeading.set(!!document.querySelector('#applet h1')));
    effect(() => {
      if (!this.answer.hasValue()) return;
      const applet = this.answer.value();
      untracked(() => (applet ? void this.opener.show(applet) : this.onFailed()));
    });
    effect(() => {
      const failure = this.answer.error();
      if (failure) untracked(() => this.onFailed(failure));
    });
    effect(() => {
      if (!this.applet() || this.wanted()) return;
      this.globals.object.set(null);
      untracked(() => this.metadata.addMetaData());
    });
    effect(() => {
      const applet = this.applet();
      if (!applet || this.wanted() || applet.coverImageLandscape || applet.coverImagePortrait) return;
      untracked(() => void this.openFirstPage(applet));
    });
    effect((onCleanup) => {
      if (!this.views().some(({ isLeaving }) => isLeaving) || this.details().at(-1)?.isLoading()) return;
      const removeLeaving = () => this.views.update((views) => views.filter(({ isLeaving }) => !isLeaving));
      const timer = setTimeout(removeLeaving, LEAVING_MS);
      onCleanup(() => clearTimeout(timer));
    });
  }

  protected viewClass({ isLeaving }: ObjectView): string {
    const [entering = '', leaving = ''] = this.animation();
    return entering ? `object-detail animated ${isLeaving ? leaving : entering}` : 'object-detail';
  }
  protected onScroll(): void {
    if (!this.isPhone) this.globals.isScrolled.set(scrollY > SCROLLED_PX);
  }

  /** Without a start object and a cover it would begin with nothing: the first page of its menu opens. */
  private async openFirstPage(applet: Applet): Promise<void> {
    const home = this.addresses.of(applet, '-').slice(0, -1);
    const { nodes } = await this.menus.getMenu(applet, 0).catch(() => ({ nodes: [] })); // the menu says so itself
    const entries = nodes.flatMap((node) => node.entries);
    const first = entries.find(({ address }) => address?.startsWith(home))?.address;
    if (first && this.applet() === applet && !this.wanted()) {
      await this.router.navigateByUrl(first.slice(1), { replaceUrl: true });
    }
  }
  private onFailed(failure?: Error): void {
    this.failurePages.open(failure, false);
  }
}
