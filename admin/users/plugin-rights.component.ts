import { DatePipe } from '@angular/common';
import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AddMenuComponent, type Candidate } from '@velko/core/lists/add-menu.component';
import { ListFrameComponent } from '@velko/core/lists/list-frame.component';
import { ListItemComponent } from '@velko/core/lists/list-item.component';
import { type Loaded, loaded } from '@velko/core/lists/loaded';
import { withActions } from '@velko/core/lists/record-list';
import { listOf } from '@velko/core/lists/whole-list';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { sortBy } from '@velko/core/pipes/sort.pipe';
import type { AppletPluginSubscriptionMemberPermission } from '@velko/records/member-permission';
import { offeredRights, type PermissionRight } from '@velko/records/plugin';
import { AppletPluginService } from '../workspace/applet-plugin.service';
import type { OpenedRights } from './rights-dialog.component';
import { RightsService } from './rights.service';

type PluginRights = AppletPluginSubscriptionMemberPermission;
const COLUMNS = [
  { right: 'read', id: 'Read', text: 'permissions-administration-members.component.html.Read' },
  { right: 'create', id: 'Create', text: 'permissions-administration-members.component.html.Create' },
  { right: 'edit', id: 'Edit', text: 'permissions-administration-members.component.html.Edit' },
  { right: 'delete', id: 'Delete', text: 'permissions-administration-members.component.html.Delete' },
] as const;

/** What a holder may do with single plug-ins. They are added and removed at once; their rights wait for "Save". */
@Component({
  selector: 'plugin-rights',
  imports: [AddMenuComponent, DatePipe, ListFrameComponent, ListItemComponent, TranslatePipe],
  templateUrl: './plugin-rights.component.html',
  styleUrl: './plugin-rights.component.css',
})
export class PluginRightsComponent {
  private readonly appletPlugins = inject(AppletPluginService);
  private readonly notifications = inject(NotificationService);
  private readonly service = inject(RightsService);

  readonly opened = input.required<OpenedRights>();
  readonly stored = input.required<Loaded<PluginRights[]>>();
  /** With what the member has ticked. */
  readonly rows = model.required<PluginRights[]>();

  private readonly installed = loaded(
    () => this.opened().applet.appletGuid,
    (guid) => this.appletPlugins.getAll(guid, 'Plugin'),
    [],
  );
  protected readonly columns = COLUMNS;
  private readonly items = computed(() =>
    this.rows().map((row) => {
      const plugin = row.plugin?.plugin;
      return { row, name: plugin?.name ?? '', icon: plugin?.icon, offered: plugin ? offeredRights(plugin) : [] };
    }),
  );
  protected readonly all = withActions(listOf(this.items, this.stored, { by: 'name', opensAs: 'rows' }), {
    question: 'permissions-administration-members.component.html.Do you want to remove this plugin?',
    deleted: 'permissions-administration-members.component.ts.The plugin has been removed',
    delete: ({ row }: { readonly row: PluginRights }) => this.service.deletePluginRights(row),
    can: () => true,
  });
  protected readonly candidates = computed(() => {
    const held = new Set(this.rows().map(({ plugin }) => plugin?.pluginId));
    const left = this.installed
      .value()
      .filter(({ plugin, pluginId }) => plugin && plugin.selector !== 'permissions' && !held.has(pluginId))
      .map(({ appletPluginId, plugin }) => ({ id: appletPluginId, name: plugin!.name, icon: plugin!.icon }));
    return sortBy(left, 'name');
  });

  protected readonly add = async ({ id }: Candidate): Promise<boolean> => {
    const { kind, row } = this.opened();
    const added = this.service.postPluginRights(kind, Number(id), kind.holderOf(row).id);
    const success = 'permissions-administration-members.component.ts.The plugin has been added';
    const isAdded = await this.notifications.report(added, success);
    if (isAdded) this.stored().reload();
    return isAdded;
  };
  protected onTick(row: PluginRights, right: PermissionRight, isTicked: boolean): void {
    this.rows.update((rows) => rows.map((each) => (each === row ? { ...row, [right]: isTicked } : each)));
  }
}
