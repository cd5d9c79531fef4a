import { Component, computed, inject, input } from '@angular/core';
import { FormField, required } from '@angular/forms/signals';
import { AppletArea } from '@velko/core/applets/applet-area';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { FormFieldComponent } from '@velko/core/forms/form-field.component';
import { LoadingStateComponent } from '@velko/core/lists/loading-state.component';
import { opened } from '@velko/core/panes/opened';
import { RecordDatesComponent } from '@velko/core/panes/record-dates.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { PersonUserComponent } from '@velko/core/people/person-user.component';
import { personUser } from '@velko/core/people/person-user';
import { backToList } from '@velko/core/routing/back-to-list';
import { breadCrumbs } from '@velko/core/routing/breadcrumbs.service';
import type { ProjectMember } from '@velko/records/project';
import { ProjectMemberService } from '../shared/project-member.service';
import { ProjectDetailComponent } from './project-detail.component';

/** Somebody who takes part in a project, and the account with which they find it in the app. */
@Component({
  selector: 'member-detail',
  imports: [
    CheckControlComponent,
    FormField,
    FormFieldComponent,
    LoadingStateComponent,
    PersonUserComponent,
    RecordDatesComponent,
    SavePaneComponent,
  ],
  templateUrl: './member-detail.component.html',
})
export class MemberDetailComponent {
  private readonly detail = inject(ProjectDetailComponent);
  private readonly service = inject(ProjectMemberService);
  private readonly area = inject(AppletArea);
  private readonly toList = backToList();

  /** From the address; "create" for a new member. */
  readonly memberGuid = input.required<string>();
  private readonly listUrl = () => `${this.detail.project.url()}/members`;
  protected readonly member = opened(
    {
      url: this.listUrl,
      get: (guid) => this.service.getMember(guid),
      holds: ({ projectId }) => projectId === this.detail.project.record().projectId,
      missingText: 'member-detail.component.ts.There is no such member',
    },
    this.memberGuid,
    (): Partial<ProjectMember> => ({ isActive: true }),
  );
  protected readonly canSave = computed(() => this.area.hasPermission(this.member.isNew() ? 'create' : 'edit'));

  protected readonly user = personUser({
    record: this.memberGuid,
    stored: () => this.member.value()?.appletUserGuid,
  });
  protected readonly form = savedForm({
    record: this.memberGuid,
    stored: () => {
      const { name, isActive } = this.member.value() ?? {};
      return { name: name ?? '', isActive: !!isActive };
    },
    rules: (member) => required(member.name),
    isReady: this.user.isChanged,
    save: async (values, changes) => {
      const { projectMemberGuid } = this.member.record();
      const { projectId } = this.detail.project.record();
      const appletUserGuid = await this.user.store();
      const saved = await (projectMemberGuid
        ? this.service.putMember(projectMemberGuid, { ...changes, appletUserGuid })
        : this.service.postMember({ projectId, projectMemberId: 0, ...values, appletUserGuid }));
      this.member.value.set(saved);
    },
    success: () =>
      this.member.isNew()
        ? 'member-detail.component.ts.The member has been created'
        : 'member-detail.component.ts.The member has been saved',
    saved: () => this.member.isNew() && this.toList(this.listUrl()),
  });

  constructor() {
    breadCrumbs(() => {
      if (this.member.isNew()) return [{ name: 'member-detail.component.ts.New member' }];
      const { name } = this.member.value() ?? {};
      return name === undefined ? [] : [{ name }];
    });
  }
}
