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

/** What has been said, the newest first: the style turns it round, so that the newest stands next to the field below. */
@Component({
  selector: 'chat-timeline',
  imports: [ChatFileComponent, OutsideLinkDirective, TextPartsPipe, TimeAgoPipe, TranslatePipe],
  templateUrl: './chat-timeline.component.html',
})
export class ChatTimelineComponent {
  private readonly conversation = inject(Conversation);
  private readonly timeline = viewChild.required<ElementRef<HTMLElement>>('timeline');

  readonly showBotMessages = input(true);

  private readonly entries = computed(() =>
    this.conversation.entries().filter((entry) => this.showBotMessages() || !isPresence(entry)),
  );
  protected readonly lines = computed(() =>
    toLines(this.entries(), this.conversation.users(), this.conversation.chatUser()).reverse(),
  );

  private readonly isAtEnd = signal(true);
  private readonly received = computed(() => this.lines().filter((line) => !line.isOwn && !line.userName).length);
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
    let height = 0;
    afterRenderEffect(() => {
      this.lines();
      const timeline = this.timeline().nativeElement;
      if (!untracked(this.isAtEnd)) timeline.scrollTop -= timeline.scrollHeight - height;
      height = timeline.scrollHeight;
    });
  }

  showEnd(): void {
    this.isAtEnd.set(true);
    this.timeline().nativeElement.scrollTop = 0;
  }
  protected onScroll(): void {
    this.isAtEnd.set(this.timeline().nativeElement.scrollTop > -NEAR_PX);
  }
}
