import { Component, inject, input } from '@angular/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { required } from '@velko/core/forms/required';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened, recordCrumb } from '@velko/core/panes/opened';
import { recordForm } from '@velko/core/panes/record-form';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ContactNote } from '@velko/records/contact';
import { ContactNoteService } from '../shared/contact-note.service';
import { ContactDetailComponent } from './contact-detail.component';

const CRUMB = 25;

/** One note on a contact. */
@Component({
  selector: 'contact-note-properties',
  imports: [FormFieldComponent, LoadingStateComponent, SavePaneComponent],
  template: `
    @if (note.value()) {
      <save-pane
        notice="contact-note-properties.component.html.You are missing permission to edit this contact."
        [saving]="form"
      >
        <form-field rows="8" label="contact-note-properties.component.html.Note" [field]="form.fields.text" />
      </save-pane>
    } @else {
      <loading-state text="contact-notes-list.component.html.Fetching notes" [of]="note" />
    }
  `,
})
export class ContactNotePropertiesComponent {
  private readonly applet = inject(AppletArea).applet;
  private readonly contact = inject(ContactDetailComponent).contact;
  private readonly service = inject(ContactNoteService);

  /** From the address; "create" for a new note. */
  readonly noteGuid = input.required<string>();
  protected readonly note = opened(
    {
      url: () => `${this.contact.url()}/notes`,
      get: (guid) => this.service.get(guid),
      holds: ({ contactId }) => contactId === this.contact.record().contactId,
      missingText: 'contact-note-properties.component.ts.There is no such note',
    },
    this.noteGuid,
    (): ContactNote => {
      const [{ contactId }, { appletGuid }] = [this.contact.record(), this.applet()];
      return { contactNoteId: 0, contactNoteGuid: '', contactId, appletGuid, text: '' };
    },
  );
  protected readonly form = recordForm(this.note, {
    stored: () => ({ text: this.note.value()?.text ?? '' }),
    rules: (note) => required(note.text),
    save: ({ text }) => {
      const { createdDate: _date, targetAppletObjectGuid = null, ...note } = this.note.record();
      return this.service.save({ ...note, text, targetAppletObjectGuid });
    },
    created: 'contact-note-properties.component.ts.The note has been created',
    saved: 'contact-note-properties.component.ts.The note has been saved',
  });

  constructor() {
    breadCrumbs(() =>
      recordCrumb(this.note, 'contact-note-properties.component.ts.New note', ({ text }) =>
        text.length > CRUMB ? `${text.slice(0, CRUMB)}...` : text,
      ),
    );
  }
}
