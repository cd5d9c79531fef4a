import { Component, computed, inject } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { AppletArea } from '@velko/core/applets/applet-area';
import { SwitchControlComponent } from '@velko/core/forms/switch-control.component';
import { SavePaneComponent } from '@velko/core/panes/save-pane.component';
import { savedForm } from '@velko/core/panes/saved-form';
import { AppletWorkspace } from '../workspace/applet-workspace';
import { ObjectWorkspace } from '../workspace/object-workspace';

/** Who may read at all: the applet, or the object on whose page this stands. */
@Component({
  selector: 'permissions-settings',
  imports: [FormField, SavePaneComponent, SwitchControlComponent, TranslatePipe],
  template: `
    <save-pane [saving]="access" [canEdit]="area.hasPermission('edit', 'permissions')">
      <div class="openness">
        <switch-control
          text="permissions-settings.component.html.Everybody may read"
          [hint]="
            object
              ? 'permissions-settings.component.html.Nobody has to sign in to see this object.'
              : 'permissions-settings.component.html.Nobody has to sign in to see this applet.'
          "
          [formField]="access.fields.AllowAnonymousAccess"
        />
        <switch-control
          text="permissions-settings.component.html.All users may read while nobody is chosen"
          hint="permissions-settings.component.html.Counts while the switch above is off. The first one you add under Users or User groups closes it for all others."
          [formField]="access.fields.AllowMissingPermissionsList"
        />
      </div>
      <p class="field-hint">
        {{ 'permissions-settings.component.html.Members with a right on the applet may always read.' | translate }}
        @if (object) {
          {{
            'permissions-settings.component.html.Everybody else also needs the applet to be open to them.' | translate
          }}
        }
      </p>
    </save-pane>
  `,
  styles: `
    .openness {
      max-width: 43rem;
    }
    switch-control {
      padding-block: var(--v-4);
      border-bottom: 1px solid var(--v-line);
    }
    switch-control:first-child {
      padding-top: 0;
    }
    .field-hint {
      padding-top: var(--v-4);
      margin: 0;
      color: var(--v-muted);
      font-size: var(--v-size-sm);
    }
  `,
})
export class PermissionsSettingsComponent {
  protected readonly area = inject(AppletArea);
  protected readonly object = inject(ObjectWorkspace, { optional: true });
  private readonly applet = inject(AppletWorkspace);
  private readonly record = computed(() => this.object?.object() ?? this.applet.applet());

  protected readonly access = savedForm({
    record: () => this.object?.guid ?? this.applet.applet().appletGuid,
    stored: () => {
      const { allowAnonymousAccess = true, allowMissingPermissionsList = false } = this.record();
      return { AllowAnonymousAccess: allowAnonymousAccess, AllowMissingPermissionsList: allowMissingPermissionsList };
    },
    save: (_all, { AllowAnonymousAccess, AllowMissingPermissionsList }) =>
      (this.object ?? this.applet).save({
        allowAnonymousAccess: AllowAnonymousAccess,
        allowMissingPermissionsList: AllowMissingPermissionsList,
      }),
    success: 'permissions-settings.component.ts.The permissions has been saved',
  });

  constructor() {
    // It closes when the last of the chosen people goes, which may have happened on the page before.
    void (this.object?.reading ?? this.applet).reload();
  }
}
