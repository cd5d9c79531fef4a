import { Component, computed, inject, input } from '@angular/core';
import { required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { loaded } from '@velko/core/lists/loaded';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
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
        [canEdit]="area.hasPermission(isNew() ? 'create' : 'edit')"
      >
        <form-field rows="8" label="contact-note-properties.component.html.Note" [field]="form.fields.text" />
      </save-pane>
    } @else {
      <loading-state text="contact-notes-list.component.html.Fetching notes" [of]="note" />
    }
  `,
})
export class ContactNotePropertiesComponent {
  private readonly detail = inject(ContactDetailComponent);
  private readonly service = inject(ContactNoteService);
  private readonly toList = backToList();
  protected readonly area = inject(AppletArea);

  /** From the address; "create" for a new note. */
  readonly noteGuid = input.required<string>();
  protected readonly isNew = computed(() => this.noteGuid() === 'create');
  protected readonly note = loaded(this.noteGuid, (guid) => this.read(guid));
  protected readonly form = savedForm({
    record: this.noteGuid,
    stored: () => ({ text: this.note.value()?.text ?? '' }),
    rules: (note) => required(note.text),
    save: async ({ text }) => {
      const { createdDate: _date, contactNoteGuid, ...note } = this.note.value()!;
      const body = { ...note, text, targetAppletObjectGuid: note.targetAppletObjectGuid ?? null };
      const saved = this.isNew() ? this.service.postNote(body) : this.service.putNote({ ...body, contactNoteGuid });
      this.note.value.set(await saved);
    },
    success: () =>
      this.isNew()
        ? 'contact-note-properties.component.ts.The note has been created'
        : 'contact-note-properties.component.ts.The note has been saved',
    saved: async () => {
      if (this.isNew()) await this.toList(`${this.detail.url()}/notes`);
    },
  });

  constructor() {
    breadCrumbs(() => {
      if (this.isNew()) return [{ name: 'contact-note-properties.component.ts.New note' }];
      const text = this.note.value()?.text;
      return text ? [{ name: text.length > CRUMB ? `${text.slice(0, CRUMB)}...` : text }] : [];
    });
  }

  private async read(guid: string): Promise<ContactNote> {
    if (guid !== 'create') return this.service.getNote(guid);
    const { contactId } = this.detail.stored.value()!;
    return { contactNoteId: 0, contactNoteGuid: '', contactId, appletGuid: this.area.applet().appletGuid, text: '' };
  }
}
