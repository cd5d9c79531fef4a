import { Component, computed, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { FieldFilterComponent } from '@velko/core/fields/field-filter.component';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { isSame } from '@velko/core/panes/changes';
import type { FieldGroup } from '@velko/records/field';
import type { FilterRule } from '@velko/records/field-filter';
import { readFieldGroups, readRules, writeRules } from '@velko/records/field-records';
import { type AppletObjectForm, type AppletObjectFormSubscriber, readStoredRules } from '@velko/records/form';
import { FormSubscriberService } from '../shared/form-subscriber.service';

/** Of which entries one subscriber is told. Closes with true once the rules are stored. */
@Component({
  selector: 'subscriber-rules',
  imports: [DialogFrameComponent, FieldFilterComponent],
  template: `
    <dialog-frame
      title="form-subscribers-list.component.html.Content rules"
      [confirmText]="canEdit() ? 'form-subscribers-list.component.html.Save' : undefined"
      [canConfirm]="isChanged()"
      [isBusy]="isSaving()"
      (confirm)="onSave()"
    >
      <div [class.read-only]="!canEdit()" [attr.inert]="canEdit() ? null : ''">
        <field-filter [groups]="groups()" [hasTests]="true" [showsOnlySearchable]="false" [(rules)]="rules" />
      </div>
    </dialog-frame>
  `,
})
export class SubscriberRulesComponent {
  private readonly modal = inject(NgbActiveModal);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(FormSubscriberService);

  private readonly subscriber = signal<AppletObjectFormSubscriber | undefined>(undefined);
  protected readonly canEdit = signal(false);
  protected readonly isSaving = signal(false);
  protected readonly groups = signal<readonly FieldGroup[]>([]);
  private readonly stored = computed(() =>
    readRules('appletObjectForm', readStoredRules(this.subscriber()?.contentFilter)),
  );
  protected readonly rules = signal<readonly FilterRule[]>([]);
  protected readonly isChanged = computed(() => !isSame(this.rules(), this.stored()));

  begin(form: AppletObjectForm, subscriber: AppletObjectFormSubscriber, canEdit: boolean): void {
    this.subscriber.set(subscriber);
    this.canEdit.set(canEdit);
    this.groups.set(readFieldGroups('appletObjectForm', form.fieldGroups));
    this.rules.set(this.stored());
  }

  protected async onSave(): Promise<void> {
    const rules = writeRules('appletObjectForm', this.rules());
    const save = this.service.put({ ...this.subscriber()!, contentFilter: rules && JSON.stringify(rules) });
    this.isSaving.set(true);
    const success = 'form-subscribers-list.component.ts.The subscriber has been saved';
    if (await this.notifications.report(save, success)) this.modal.close(true);
    this.isSaving.set(false);
  }
}
