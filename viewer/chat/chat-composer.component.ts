import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  type ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ENVIRONMENT } from '@velko/core/environment/environment';
import { PressOnceDirective } from '@velko/core/forms/press-once.directive';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { OutsideLinkDirective } from '@velko/core/phone/outside-link.directive';
import { UploadZoneComponent } from '@velko/core/uploads/upload-zone.component';
import type { StoredFile } from '@velko/core/uploads/uploader';
import type { AppletObjectChatMessageFile } from '@velko/records/applet-object-chat';
import { Conversation } from './conversation';

/** Where a participant writes a message and adds files to it. */
@Component({
  selector: 'chat-composer',
  imports: [OutsideLinkDirective, PressOnceDirective, TranslatePipe, UploadZoneComponent],
  templateUrl: './chat-composer.component.html',
})
export class ChatComposerComponent {
  private readonly conversation = inject(Conversation);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly notifications = inject(NotificationService);
  private readonly field = viewChild.required<ElementRef<HTMLTextAreaElement>>('field');
  private readonly zone = viewChild.required(UploadZoneComponent);

  readonly isFocused = input(false);
  readonly sent = output<void>();

  protected readonly accept = '.jpg,.jpeg,.png,.gif,.mp4,.mov,.mp3,.wav,.pdf,.xlsx,.docx,.pptx';
  /** A phone's keyboard has its own. */
  protected readonly emojis = inject(ENVIRONMENT).environment === 'phone' ? [] : ['🙂', '😐', '🙁', '😉', '👍', '👎'];
  protected readonly text = signal('');
  protected readonly messageFiles = signal<readonly AppletObjectChatMessageFile[]>([]);
  private readonly isSaving = signal(false);
  protected readonly canSend = computed(
    () => !!(this.text() || this.messageFiles().length) && !this.isSaving() && !this.zone().isUploading(),
  );

  constructor() {
    afterNextRender(() => this.isFocused() && this.focus());
  }

  protected insertText(text: string): void {
    const field = this.field().nativeElement;
    field.setRangeText(text, field.selectionStart, field.selectionEnd, 'end');
    this.text.set(field.value);
    this.focus();
  }

  protected onUploadSuccess(file: StoredFile): void {
    this.messageFiles.update((files) => [...files, file as AppletObjectChatMessageFile]);
  }
  protected onRemoveUploadedFile(file: AppletObjectChatMessageFile): void {
    this.messageFiles.update((files) => files.filter((each) => each !== file));
  }

  /** Enter sends; with Shift, or while a letter is being composed, it belongs to the text. */
  protected onEnter(event: Event): void {
    if ((event as KeyboardEvent).isComposing) return;
    event.preventDefault();
    void this.saveMessage();
  }

  protected async saveMessage(): Promise<void> {
    if (!this.canSend()) return;
    const text = this.text();
    const files = this.messageFiles();
    this.isSaving.set(true);
    this.focus();
    const isSent = await this.notifications.report(this.conversation.send(text, files), undefined, this);
    this.isSaving.set(false);
    if (!isSent || this.destroyRef.destroyed) return;
    // What was written or added in the meantime belongs to the next message.
    this.text.update((now) => (now.startsWith(text) ? now.slice(text.length) : now));
    this.messageFiles.update((now) => now.filter((file) => !files.includes(file)));
    this.sent.emit();
    // The conversation grows with it: the field stays in sight for the next one.
    const showField = () => this.field().nativeElement.scrollIntoView({ block: 'nearest' });
    afterNextRender(showField, { injector: this.injector });
  }

  private focus(): void {
    this.field().nativeElement.focus({ preventScroll: true });
  }
}
