import { Component, computed, inject, signal } from '@angular/core';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { channelKinds, MessageChannelType } from '@velko/records/message-channel';
import type { SocialPlace } from './networks';

/** Which of their pages or groups somebody connects. It stays until one is. */
@Component({
  selector: 'social-places-dialog',
  imports: [DialogFrameComponent, ListFrameComponent, ListItemComponent],
  template: `
    <dialog-frame title="promotion-connect.component.html.Connect">
      <list-frame
        fetchingText=""
        [emptyText]="
          isGroup()
            ? 'promotion-connect.component.html.No groups found.'
            : 'promotion-connect.component.html.No pages found.'
        "
        [hasSearch]="false"
        [views]="['rows']"
        [isEmpty]="!places().length"
      >
        @for (place of places(); track place.id) {
          <list-item
            textColor="#fff"
            [name]="place.name"
            [icon]="kind()?.icon"
            [color]="kind()?.color"
            [isButton]="true"
            (open)="onChoose(place)"
          />
        }
      </list-frame>
    </dialog-frame>
  `,
})
export class SocialPlacesDialogComponent {
  private readonly modal = inject(NgbActiveModal);

  readonly channelType = signal(0);
  readonly places = signal<readonly SocialPlace[]>([]);
  /** False when that failed: another try needs no new sign-in on the network. */
  readonly connect = signal<(place: SocialPlace) => Promise<boolean>>(async () => false);

  protected readonly kind = computed(() => channelKinds[this.channelType()]);
  protected readonly isGroup = computed(() => this.channelType() === MessageChannelType.FacebookGroup);
  private readonly isSaving = signal(false);

  protected async onChoose(place: SocialPlace): Promise<void> {
    if (this.isSaving()) return;
    this.isSaving.set(true);
    if (await this.connect()(place)) this.modal.close();
    this.isSaving.set(false);
  }
}
