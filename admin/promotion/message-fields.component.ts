import { Component, computed, inject, input } from '@angular/core';
import { type FieldTree, FormField } from '@angular/forms/signals';
import { AppletObjectService } from '@velko/core/applets/applet-object.service';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { SelectControlComponent } from '@velko/core/forms/select-control.component';
import { loaded } from '@velko/core/lists/loaded';
import type { Applet } from '@velko/records/applet';
import type { MessageValues } from './message-values';

/** What a message says, which object it points to, and when it goes out. */
@Component({
  selector: 'message-fields',
  imports: [DateTimeControlComponent, FormField, FormFieldComponent, SelectControlComponent],
  template: `
    <form-field label="promotion-message-detail.component.html.Subject" [field]="fields().subject" />
    <form-field rows="5" label="promotion-message-detail.component.html.Content" [field]="fields().content" />
    <div class="field-row">
      <form-field label="promotion-message-detail.component.html.Target object" [field]="fields().appletObjectId">
        <select-control
          placeholder="promotion-message-detail.component.html.Choose object"
          [isClearable]="true"
          [items]="targets()"
          [of]="objects"
          [formField]="fields().appletObjectId"
        />
      </form-field>
      <form-field label="promotion-message-detail.component.html.Send date" [field]="fields().sendDate">
        <date-time-control [formField]="fields().sendDate" />
      </form-field>
    </div>
  `,
  styles: ':host { display: block; max-width: 43rem }',
})
export class MessageFieldsComponent {
  readonly fields = input.required<{ readonly [K in keyof MessageValues]: FieldTree<MessageValues[K], string> }>();
  readonly applet = input.required<Applet>();

  private readonly objectService = inject(AppletObjectService);
  protected readonly objects = loaded(
    () => this.applet().appletGuid,
    (guid) => this.objectService.getAll(guid),
    [],
  );
  protected readonly targets = computed(() =>
    this.objects.value().map(({ appletObjectId, name, icon, coverImageThumbnail }) => {
      return { id: appletObjectId, text: name, icon, picture: coverImageThumbnail };
    }),
  );
}
