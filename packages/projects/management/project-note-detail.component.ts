import { Component, computed, inject, input } from '@angular/core';
import { required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ProjectNote } from '@velko/records/project';
import { ProjectNoteService } from '../shared/project-note.service';
import { ProjectDetailComponent } from './project-detail.component';

/** One note on a project. */
@Component({
  selector: 'project-note-detail',
  imports: [FormFieldComponent, LoadingStateComponent, RecordDatesComponent, SavePaneComponent],
  template: `
    @if (note.value(); as stored) {
      <save-pane
        notice="project-note-detail.component.html.You are missing permission to edit this project."
        [saving]="form"
        [canEdit]="canSave()"
      >
        <form-field rows="10" label="project-note-detail.component.html.Text" [field]="form.fields.text" />
        <record-dates [created]="stored.createdDate" [changed]="stored.lastModifiedDate" />
      </save-pane>
    } @else {
      <loading-state text="project-notes-list.component.html.Fetching notes" [of]="note" />
    }
  `,
})
export class ProjectNoteDetailComponent {
  private readonly area = inject(AppletArea);
  private readonly detail = inject(ProjectDetailComponent);
  private readonly service = inject(ProjectNoteService);
  private readonly toList = backToList();

  /** From the address; "create" for a new note. */
  readonly projectNoteGuid = input.required<string>();
  private readonly listUrl = () => `${this.detail.project.url()}/notes`;
  protected readonly note = opened(
    {
      url: this.listUrl,
      get: (guid) => this.service.getProjectNote(guid),
      holds: ({ projectId }) => projectId === this.detail.project.record().projectId,
      missingText: 'project-note-detail.component.ts.There is no such note',
    },
    this.projectNoteGuid,
    (): ProjectNote => {
      const { projectId } = this.detail.project.record();
      return { projectNoteId: 0, projectNoteGuid: '', projectId, text: '' };
    },
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.note.isNew() ? 'create' : 'edit'));

  protected readonly form = savedForm({
    record: this.projectNoteGuid,
    stored: () => ({ text: this.note.value()?.text ?? '' }),
    rules: (note) => required(note.text),
    save: async ({ text }) => {
      const { projectId, projectNoteId, projectNoteGuid } = this.note.record();
      const body = { projectId, projectNoteId, text };
      const saved = await (projectNoteGuid
        ? this.service.putProjectNote({ ...body, projectNoteGuid })
        : this.service.postProjectNote(body));
      this.note.value.set(saved);
    },
    success: () =>
      this.note.isNew()
        ? 'project-note-detail.component.ts.The note has been created'
        : 'project-note-detail.component.ts.The note has been saved',
    saved: () => this.note.isNew() && this.toList(this.listUrl()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.note.isNew()) return [{ name: 'project-note-detail.component.ts.New note' }];
      const { text } = this.note.value() ?? {};
      return text === undefined ? [] : [{ name: text }];
    });
  }
}
