export type PermissionRight = 'read' | 'create' | 'edit' | 'delete';
export type Rights = Partial<Record<PermissionRight, boolean>>;

/** A feature that can be installed on applets. */
export interface Plugin {
  pluginId: number;
  name: string;
  description?: string;
  /** A glyph's class in the icon font. */
  icon: string;
  /** Names the feature's component and its rights. */
  selector: string;
  /** The feature's segment in the address of the applet's page. */
  url: string;
  /** JSON text. */
  settings?: string | null;
  sortOrder: number;
  isForApplet: boolean;
  isForObject: boolean;
  createdDate?: string;
}

/** A plug-in installed on one applet. */
export interface AppletPlugin {
  appletPluginId: number;
  appletPluginGuid: string;
  appletId: number;
  pluginId: number;
  createdDate?: string;
  plugin?: Plugin;
  permissions?: Rights[];
}

/** The rights that mean something in a plug-in, as its settings name them: in a list or in a text. */
export function offeredRights({ settings }: Plugin): PermissionRight[] {
  let named: unknown;
  try {
    named = (JSON.parse(settings || '{}') as { permissions?: unknown } | null)?.permissions;
  } catch {
    // Settings that can't be read name none.
  }
  if (typeof named !== 'string' && !Array.isArray(named)) return [];
  const rights: readonly PermissionRight[] = ['read', 'create', 'edit', 'delete'];
  return rights.filter((right) => named.includes(right));
}
