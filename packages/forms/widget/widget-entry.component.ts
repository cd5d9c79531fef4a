import { Component, computed, inject, input, linkedSignal, model, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogService } from '@velko/core/dialogs/dialog.service';
import type { GroupViewMode } from '@velko/core/fields/field-questions.component';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { unsavedWork, type Work } from '@velko/core/panes/unsaved-work.service';
import type { Applet } from '@velko/records/applet';
import { FormContentDetailComponent, type FormEntry, type ReadEntry } from '../shared/form-content-detail.component';
import { FormContentService } from '../shared/form-content.service';
import { CopyFieldsComponent } from './copy-fields.component';
import { type CopyMail, copyMail, NO_MAIL } from '../shared/copy-mail';
import { dropDraft, keepDraft, readDraft } from './entry-draft';

/**
 * One entry that a visitor gives or corrects, with its own state, its buttons and the copy that may go out with it. Its
 * host makes it anew for the next entry; further buttons are its content.
 */
@Component({
  selector: 'widget-entry',
  imports: [CheckControlComponent, CopyFieldsComponent, FormContentDetailComponent, TranslatePipe],
  templateUrl: './widget-entry.component.html',
  styleUrl: './widget-entry.component.css',
})
export class WidgetEntryComponent {
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormContentService);

  readonly content = model.required<FormEntry>();
  /** For a stored one. */
  readonly readAgain = input<ReadEntry>();
  readonly applet = input<Applet>();
  readonly viewModeFieldGroups = input<GroupViewMode>('');
  readonly allowTempSave = input(false);
  readonly allowForward = input(false);
  /** It is stored: the thanks are still to be read. */
  readonly saved = output<void>();

  protected readonly isNew = computed(() => !this.content().appletObjectFormContentGuid);
  protected readonly draft = linkedSignal(() => (this.isNew() ? readDraft(this.content().form) : []));

  protected readonly sendsCopy = signal(false);
  protected readonly mail = copyMail();
  private readonly hasCopy = computed(() => this.allowForward() && this.sendsCopy());

  protected readonly detail = viewChild(FormContentDetailComponent);
  protected readonly canSave = computed(() => {
    const detail = this.detail();
    // A copy alone can be sent of a stored entry, not of one that nobody has answered.
    const hasChanges = detail?.hasChanges() || (!this.isNew() && this.hasCopy());
    return !!detail?.canSave() && hasChanges && (!this.hasCopy() || this.mail().valid());
  });

  private readonly isBusy = computed(() => !!this.detail()?.isBusy());
  readonly work: Work = {
    hasChanges: computed(() => this.isBusy() || (!!this.detail()?.hasChanges() && !this.isKept())),
    isSaving: this.isBusy,
  };

  constructor() {
    unsavedWork(this.work);
  }

  protected async onSave(): Promise<void> {
    if (!this.canSave()) return;
    const { form } = this.content();
    const wasNew = this.isNew();
    const copy = this.hasCopy() ? this.mail().value() : undefined;
    const guid = await this.detail()!.save();
    if (!guid) return;
    if (wasNew) dropDraft(form);
    this.sendsCopy.set(false);
    this.mail().reset(NO_MAIL);
    this.saved.emit();
    if (copy) this.sendCopy(guid, copy);
    await this.dialogs.tell(form.confirmationHeader, form.confirmationText);
  }
  protected async onSaveTemp(): Promise<void> {
    const isKept = keepDraft(this.content().form, this.detail()!.body());
    if (!isKept) return this.notifications.toastrError('forms-widget.component.ts.This browser keeps nothing');
    this.draft.set(readDraft(this.content().form));
    await this.dialogs.tell(
      'forms-widget.component.ts.Confirmation',
      'forms-widget.component.ts.The form content has been saved',
    );
  }

  /** This device has all the answers, for another day. */
  private isKept(): boolean {
    const kept = new Map(this.draft().map(({ fieldId, value }) => [fieldId, value]));
    return this.detail()!
      .body()
      .values.every(({ appletObjectFormFieldId: id, value }) => `${value ?? ''}` === (kept.get(id) ?? ''));
  }
  /** The entry is stored, whatever becomes of its copy. */
  private sendCopy(guid: string, mail: CopyMail): void {
    const culture = this.applet()?.language ?? '';
    this.service
      .forwardForm(guid, { ...mail, culture })
      .catch((failure: unknown) => this.notifications.toastrError(failure));
  }
}
