import { Component, computed, inject, signal } from '@angular/core';
import { FormField } from '@angular/forms/signals';
import { TranslatePipe } from '@ngx-translate/core';
import { DialogFrameComponent } from '@velko/core/dialogs/dialog-frame.component';
import { CheckControlComponent } from '@velko/core/forms/check-control.component';
import { loaded } from '@velko/core/lists/loaded';
import { savedForm } from '@velko/core/panes/saved-form';
import { savedRows } from '@velko/core/panes/saved-rows';
import type { Applet } from '@velko/records/applet';
import type {
  AppletPluginSubscriptionMemberPermission,
  AppletSubscriptionMemberPermission,
} from '@velko/records/member-permission';
import { PluginRightsComponent } from './plugin-rights.component';
import { type HolderKind, members } from './right-holders';
import { RightsService } from './rights.service';

export interface OpenedRights {
  readonly kind: HolderKind;
  readonly applet: Applet;
  readonly row: AppletSubscriptionMemberPermission;
  readonly saved: () => void;
}

/** What one member, or one group of them, may do with the applet and with each of its plug-ins. */
@Component({
  selector: 'rights-dialog',
  imports: [CheckControlComponent, DialogFrameComponent, FormField, PluginRightsComponent, TranslatePipe],
  templateUrl: './rights-dialog.component.html',
})
export class RightsDialogComponent {
  private readonly service = inject(RightsService);

  readonly opened = signal({ kind: members, applet: {}, row: {} } as OpenedRights);
  protected readonly holder = computed(() => this.opened().kind.holderOf(this.opened().row));
  protected readonly tab = signal<'general' | 'plugins'>('general');

  protected readonly stored = loaded(
    () => this.holder().guid || undefined,
    (guid) => this.service.getPluginRights(this.opened().kind, this.opened().applet.appletGuid, guid),
    [],
  );
  protected readonly pluginRights = savedRows<
    'appletPluginSubscriptionMemberPermission',
    AppletPluginSubscriptionMemberPermission
  >({
    kind: 'appletPluginSubscriptionMemberPermission',
    record: () => this.holder().guid,
    stored: this.stored.value,
    content: ({ read, create, edit, delete: mayDelete }) => [read, create, edit, mayDelete],
    change: (row) => this.service.putPluginRights(row),
    read: () => this.service.getPluginRights(this.opened().kind, this.opened().applet.appletGuid, this.holder().guid),
  });
  protected readonly form = savedForm({
    record: () => this.holder().guid,
    refresh: async () => {
      const { kind, applet, row: before } = this.opened();
      const guid = before.appletSubscriptionMemberPermissionGuid;
      const rows = await this.service.getRights(kind, applet.appletGuid);
      const row = rows.find((each) => each.appletSubscriptionMemberPermissionGuid === guid) ?? before;
      this.opened.update((opened) => ({ ...opened, row }));
    },
    stored: () => {
      const { read = false, edit = false, delete: mayDelete = false } = this.opened().row;
      return { read, edit, delete: mayDelete };
    },
    // The general rights go out before those on plug-ins, changed or not.
    isReady: () => this.pluginRights.hasChanges(),
    save: async (rights) => {
      await this.service.putRights(this.opened().row, rights);
      this.opened.update((opened) => ({ ...opened, row: { ...opened.row, ...rights } }));
    },
    rows: this.pluginRights,
    success: 'permissions-administration-members.component.ts.The permissions have been saved',
    saved: () => this.opened().saved(),
  });
}
