import { Component, input, model, ViewEncapsulation } from '@angular/core';
import type { FormValueControl } from '@angular/forms/signals';
import { LabelledDirective } from '@velko/core/forms/labelled.directive';
import { type AppletMessageChannel, channelKinds } from '@velko/records/message-channel';
import { portalIcon } from './portal-icon';

/** The connections that a message goes to, by their ids. */
@Component({
  selector: 'channel-picks',
  imports: [LabelledDirective],
  template: `
    <div labelled class="channel-picks" role="group">
      @for (connection of connections(); track connection.appletMessageChannelGuid) {
        @let kind = kinds[connection.messageChannel?.channelType ?? 0];
        <label class="channel-pick" [title]="connection.name">
          <input
            #box
            type="checkbox"
            class="form-check-input"
            [id]="'CheckBox_' + connection.appletMessageChannelGuid"
            [disabled]="disabled()"
            [checked]="isCheckedChannel(connection)"
            (change)="onChannelChecked(connection, box.checked)"
          />
          @if (kind?.icon; as icon) {
            <i class="fa" [class]="icon" [style.background]="kind?.color"></i>
          } @else {
            <img alt="" [src]="portalIcon" />
          }
          {{ connection.name }}
        </label>
      }
    </div>
  `,
  styleUrl: './channels.css',
  encapsulation: ViewEncapsulation.None,
})
export class ChannelPicksComponent implements FormValueControl<readonly number[]> {
  readonly value = model<readonly number[]>([]);
  readonly disabled = input(false);
  readonly connections = input.required<readonly AppletMessageChannel[]>();
  /** Another choice takes the place of the first. */
  readonly isSingle = input(false);

  protected readonly kinds = channelKinds;
  protected readonly portalIcon = portalIcon;

  protected isCheckedChannel({ appletMessageChannelId }: AppletMessageChannel): boolean {
    return this.value().includes(appletMessageChannelId);
  }
  protected onChannelChecked({ appletMessageChannelId }: AppletMessageChannel, isChecked: boolean): void {
    const others = this.isSingle() ? [] : this.value().filter((id) => id !== appletMessageChannelId);
    this.value.set(isChecked ? [...others, appletMessageChannelId] : others);
  }
}
