import { Component, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTimeControlComponent } from '@velko/core/forms/date-time-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { notBefore } from '@velko/core/forms/not-before';
import { required } from '@velko/core/forms/required';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { ObjectWorkspace } from '../workspace/object-workspace';

/** Whether an object is published at all, and from when to when. */
@Component({
  selector: 'publishing-general',
  imports: [
    DateTimeControlComponent,
    FormField,
    FormFieldComponent,
    SavePaneComponent,
    SwitchControlComponent,
    TranslatePipe,
  ],
  template: `
    <save-pane [saving]="general">
      <div class="channel-cards">
        <section class="channel-card">
          <h3>{{ 'publishing.component.html.Publish' | translate }}</h3>
          <switch-control text="publishing.component.html.Active" [formField]="general.fields.IsPublished" />
        </section>
        <section class="channel-card">
          <h3>{{ 'publishing.component.html.Publishing period' | translate }}</h3>
          <form-field label="publishing.component.html.Start date" [field]="general.fields.PublishStartDate">
            <date-time-control language="sv" [formField]="general.fields.PublishStartDate" />
          </form-field>
          <form-field label="publishing.component.html.End date" [field]="general.fields.PublishEndDate">
            <date-time-control language="sv" [formField]="general.fields.PublishEndDate" />
          </form-field>
        </section>
      </div>
    </save-pane>
  `,
  styleUrl: './channel-cards.css',
})
export class PublishingGeneralComponent {
  private readonly workspace = inject(ObjectWorkspace);

  protected readonly general = savedForm({
    record: () => this.workspace.object().appletObjectGuid,
    stored: () => {
      const { isPublished, publishStartDate, publishEndDate } = this.workspace.object();
      return {
        IsPublished: isPublished ?? true,
        PublishStartDate: publishStartDate ?? null,
        PublishEndDate: publishEndDate ?? null,
      };
    },
    rules: ({ PublishStartDate, PublishEndDate }) => {
      required(PublishStartDate);
      notBefore(PublishEndDate, PublishStartDate);
    },
    save: (_all, { IsPublished, PublishStartDate, PublishEndDate }) =>
      this.workspace.save({
        isPublished: IsPublished,
        publishStartDate: PublishStartDate,
        publishEndDate: PublishEndDate,
        files: null, // they stay as they are
      }),
    success: 'publishing.component.ts.The publishing settings has been saved',
  });
}
