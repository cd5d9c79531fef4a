import { Component, computed, DestroyRef, inject, input, model, signal } from '@angular/core';
import { ApiFailure, isPerhapsMade } from '@velko/core/api/api-failure';
import { answers, type SentValue } from '@velko/core/fields/answers';
import { FieldQuestionsComponent, type GroupViewMode } from '@velko/core/fields/field-questions.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { OwnUploads } from '@velko/core/uploads/own-uploads';
import type { UploadTarget } from '@velko/core/uploads/uploader';
import type { Applet } from '@velko/records/applet';
import type { FieldValue } from '@velko/records/field';
import { readFieldGroups, readValues } from '@velko/records/field-records';
import type { AppletObjectForm, AppletObjectFormContent } from '@velko/records/form';
import { FormContentService } from './form-content.service';

/** Visitors send files too, so they go without a token. */
export const entryFiles: UploadTarget = {
  api: 'forms',
  resource: 'api/appletobjectformcontent/upload',
  maxMegabytes: 50,
  isAnonymous: true,
};

const LOST =
  'form-content-detail.component.ts.No contact with the server. Perhaps the form has arrived all the same: sent again, it may arrive twice.';
const DELETED =
  'form-content-detail.component.ts.This form has been deleted meanwhile and takes no more answers. What you have written still stands here.';
const CHANGED =
  'form-content-detail.component.ts.This form has been changed meanwhile, and no longer asks all that you have answered. Look through it, and send it again.';

/** An entry on its way: a stored one, or a new one that has its form only. */
export type FormEntry = Partial<AppletObjectFormContent> & { readonly form: AppletObjectForm };
/** How the host reads a stored entry, by its guid, as it is by now. */
export type ReadEntry = (guid: string) => Promise<Partial<AppletObjectFormContent> | undefined>;

/**
 * The entry form: all that a form asks, to be answered and saved. Its host has the buttons, and makes it anew for another
 * entry.
 */
@Component({
  selector: 'form-content-detail',
  imports: [FieldQuestionsComponent],
  providers: [OwnUploads],
  template: `
    <field-questions [answers]="answers" [keeping]="keeping()" [viewMode]="viewModeFieldGroups()" [applet]="applet()" />
  `,
})
export class FormContentDetailComponent {
  private readonly contents = inject(FormContentService);
  private readonly notifications = inject(NotificationService);
  private readonly isUploading = inject(OwnUploads).isUploading;

  readonly content = model.required<FormEntry>();
  /** Others correct stored entries too. */
  readonly readAgain = input<ReadEntry>();
  /** Answers that this device has kept. */
  readonly draft = input<readonly FieldValue[]>([]);
  readonly showHiddenFields = input(false);
  readonly isReadOnly = input(false);
  readonly viewModeFieldGroups = input<GroupViewMode>('');
  readonly applet = input<Applet>();

  protected readonly answers = answers({
    groups: () => readFieldGroups('appletObjectForm', this.content().form.fieldGroups),
    stored: () => readValues('appletObjectForm', this.content().values),
    draft: this.draft,
    showsHidden: this.showHiddenFields,
    isReadOnly: this.isReadOnly,
  });
  protected readonly keeping = computed(() => {
    const { filesBaseUrl, form } = this.content();
    return { files: { target: entryFiles, baseUrl: filesBaseUrl ?? form.filesBaseUrl } };
  });

  private readonly isGone = signal(false);
  readonly isSaving = signal(false);
  readonly hasChanges = this.answers.isChanged;
  readonly isValid = this.answers.isValid;
  /** Something is on its way: the entry, or one of its files. */
  readonly isBusy = computed(() => this.isSaving() || this.isUploading());
  readonly canSave = computed(() => this.isValid() && !this.isBusy());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.isGone.set(true));
  }

  showErrors(): void {
    this.answers.showErrors();
  }
  /** What is kept of an unfinished entry, and what a save sends. */
  body(values = this.answers.values()) {
    const { appletObjectFormContentId = 0, form } = this.content();
    return {
      appletObjectFormContentId,
      appletObjectFormId: form.appletObjectFormId,
      values: values.map((value) => toRecord(value, appletObjectFormContentId)),
    };
  }

  /**
   * The stored entry's guid, or undefined when a toast has told what went wrong. The one in hand takes over what the save
   * answers: nothing is unsaved then, and no second save makes a new one twice.
   */
  async save(): Promise<string | undefined> {
    if (!this.canSave()) return undefined;
    this.isSaving.set(true);
    this.notifications.closeErrors();
    try {
      return await this.store();
    } catch (failure) {
      const isDeleted = failure instanceof ApiFailure && failure.status === 404 && failure.isNew;
      this.notifications.toastrError(isDeleted ? DELETED : isPerhapsMade(failure) ? LOST : failure);
      return undefined;
    } finally {
      this.isSaving.set(false);
    }
  }

  private async store(): Promise<string | undefined> {
    const { appletObjectFormContentGuid } = this.content();
    if (appletObjectFormContentGuid) this.takeOver(await this.readAgain()?.(appletObjectFormContentGuid));
    const entry = { ...this.body(), appletObjectFormContentGuid };
    const storing = this.contents
      .save(entry, this.body(this.answers.changes()))
      .catch((failure: unknown) => this.onRefused(failure));
    await this.answers.settle(storing.then((stored) => this.takeOver(stored)));
    return (await storing).appletObjectFormContentGuid;
  }
  /** Where a question is gone that was answered here, the new form stands in place of the old one, with all other answers. */
  private async onRefused(failure: unknown): Promise<never> {
    if (!(failure instanceof ApiFailure) || failure.status !== 409) throw failure;
    const form = await this.contents.getForm(this.content().form.appletObjectFormGuid);
    this.content.update((content) => ({ ...content, form }));
    throw new Error(CHANGED);
  }
  private takeOver(stored?: Partial<AppletObjectFormContent>): void {
    if (!this.isGone()) this.content.update((content) => ({ ...content, ...stored, form: content.form }));
  }
}

function toRecord({ fieldId, valueId, value }: SentValue, appletObjectFormContentId: number) {
  return {
    appletObjectFormContentId,
    appletObjectFormFieldId: fieldId,
    appletObjectFormContentValueId: valueId,
    value,
  };
}
