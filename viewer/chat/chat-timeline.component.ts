import {
  afterRenderEffect,
  ChangeDetectorRef,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { TimeAgoPipe } from '@velko/core/pipes/time-ago.pipe';
import { isPresence } from '@velko/records/applet-object-chat';
import { interval } from 'rxjs';
import { ChatFileComponent } from './chat-file.component';
import { toLines } from './chat-lines';
import { Conversation } from './conversation';
import { TextPartsPipe } from './text-parts.pipe';

const MINUTE_MS = 60_000;
/** So close to its end the timeline counts as read. */
const NEAR_PX = 40;
/** So many lines are drawn at once, and no more than `MOST` stay once somebody is back at the end. */
const PART = 12;
const MOST = 5 * PART;

/** What has been said, the newest first: the style turns it round, so that the newest stands next to the field below. */
@Component({
  selector: 'chat-timeline',
  imports: [ChatFileComponent, OutsideLinkDirective, TextPartsPipe, TimeAgoPipe, TranslatePipe],
  templateUrl: './chat-timeline.component.html',
})
export class ChatTimelineComponent {
  private readonly conversation = inject(Conversation);
  private readonly timeline = viewChild.required<ElementRef<HTMLElement>>('timeline');
  private readonly oldest = viewChild.required<ElementRef<HTMLElement>>('oldest');
  /** How the timeline stood when somebody was seen reading in it. */
  private readonly read: { newest?: string; height: number } = { height: 0 };

  readonly showBotMessages = input(true);

  private readonly entries = computed(() =>
    this.conversation.entries().filter((entry) => this.showBotMessages() || !isPresence(entry)),
  );
  private readonly isAtEnd = signal(true);
  /** How many of the newest are drawn. Older ones come when somebody reads up to them. */
  private readonly drawn = linkedSignal<{ length: number; isAtEnd: boolean }, number>({
    source: () => ({ length: this.entries().length, isAtEnd: this.isAtEnd() }),
    computation: ({ length, isAtEnd }, before) => {
      if (!before) return PART;
      return isAtEnd ? Math.min(before.value, MOST) : before.value + length - before.source.length;
    },
  });
  protected readonly lines = computed(() =>
    toLines(this.entries().slice(-this.drawn()), this.conversation.users(), this.conversation.chatUser()).reverse(),
  );

  private readonly received = computed(() => {
    const own = this.conversation.chatUser()?.appletObjectChatUserId;
    return this.entries().filter((entry) => !isPresence(entry) && entry.appletObjectChatUserId !== own).length;
  });
  private readonly seen = linkedSignal<{ received: number; isAtEnd: boolean }, number>({
    source: () => ({ received: this.received(), isAtEnd: this.isAtEnd() }),
    computation: ({ received, isAtEnd }, before) => (isAtEnd ? received : (before?.value ?? 0)),
  });
  protected readonly unread = computed(() => this.received() - this.seen());

  constructor() {
    const changeDetector = inject(ChangeDetectorRef);
    interval(MINUTE_MS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => changeDetector.markForCheck()); // "one minute ago" becomes two
    // What somebody reads further up stays where it is when a message arrives below; not every browser sees to that.
    afterRenderEffect(() => {
      const newest = this.lines()[0]?.key;
      if (untracked(this.isAtEnd)) return;
      const timeline = this.timeline().nativeElement;
      if (newest !== this.read.newest) timeline.scrollTop -= timeline.scrollHeight - this.read.height;
      Object.assign(this.read, { newest, height: timeline.scrollHeight });
    });
    // A new observer tells at once whether there is still room above.
    afterRenderEffect((onCleanup) => {
      if (this.drawn() >= this.entries().length) return;
      const drawMore = ([entry]: IntersectionObserverEntry[]) => {
        if (entry?.isIntersecting) this.drawn.update((count) => count + PART);
      };
      const top = new IntersectionObserver(drawMore, { root: this.timeline().nativeElement, rootMargin: '1500px' });
      top.observe(this.oldest().nativeElement);
      onCleanup(() => top.disconnect());
    });
  }

  showEnd(): void {
    this.isAtEnd.set(true);
    this.timeline().nativeElement.scrollTop = 0;
  }
  protected onScroll(): void {
    const { scrollHeight, scrollTop } = this.timeline().nativeElement;
    this.isAtEnd.set(scrollTop > -NEAR_PX);
    Object.assign(this.read, { newest: this.lines()[0]?.key, height: scrollHeight });
  }
}
