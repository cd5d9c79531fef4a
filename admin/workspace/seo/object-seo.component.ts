import { Component, computed, inject, input } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import type { AppletObject, AppletObjectSEO } from '@velko/records/applet-object';
import { singleRecord } from '../single-record';

/** What search engines are told of one object. */
@Component({
  selector: 'object-seo',
  imports: [FormField, FormFieldComponent, LoadingStateComponent, SavePaneComponent],
  template: `
    @if (seo.value() === undefined) {
      <loading-state text="seo.component.html.Fetching SEO" [of]="seo" />
    } @else {
      <save-pane
        notice="seo.component.html.You are missing permission to edit SEO."
        [saving]="general"
        [canEdit]="canEdit()"
      >
        <form-field label="seo.component.html.Title" [field]="general.fields.Title">
          <input class="form-control" [formField]="general.fields.Title" />
        </form-field>
        <form-field label="seo.component.html.Description" [field]="general.fields.Description">
          <textarea class="form-control" rows="4" [formField]="general.fields.Description"></textarea>
        </form-field>
      </save-pane>
    }
  `,
})
export class ObjectSeoComponent {
  private readonly area = inject(AppletArea);

  readonly object = input.required<AppletObject>();

  protected readonly canEdit = computed(() => this.area.hasPermission('edit', 'seo'));
  protected readonly seo = singleRecord<AppletObjectSEO>(
    () => ({ resource: 'api/appletobjectseo', record: 'AppletObjectSEO' }),
    this.object,
  );
  protected readonly general = savedForm({
    record: () => this.object().appletObjectGuid,
    stored: () => ({ Title: this.seo.value()?.title ?? '', Description: this.seo.value()?.description ?? '' }),
    save: this.seo.save,
    success: 'seo.component.ts.The SEO has been saved',
  });
}
