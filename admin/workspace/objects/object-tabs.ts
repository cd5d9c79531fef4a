import type { Tab, TabSection } from '@velko/core/panes/tab-frame.component';
import type { Plugin } from '@velko/records/plugin';

interface ObjectTab extends Tab {
  /** Its line in the table of panes; the properties have none. */
  readonly pane?: string;
}
type ObjectTabs = readonly (ObjectTab | (TabSection & { readonly tabs: readonly ObjectTab[] }))[];

const CONTENT = { path: 'content', pane: 'content', name: 'object-detail.component.ts.Content', icon: 'fa-pencil' };
const PROPERTIES = { path: 'properties', name: 'object-detail.component.ts.Properties', icon: 'fa-bars' };

const PERMISSIONS = {
  name: 'object-detail.component.ts.Permissions',
  icon: 'fa-lock',
  tabs: [
    { path: 'permissions-general', name: 'object-detail.component.ts.General', icon: 'fa-bars' },
    { path: 'permissions-users', name: 'object-detail.component.ts.Users', icon: 'fa-user' },
    { path: 'permissions-user-groups', name: 'object-detail.component.ts.User groups', icon: 'fa-users' },
  ].map((tab) => ({ ...tab, pane: 'permissions' })),
};
const publishingOf = (channels: readonly Plugin[]) => ({
  name: 'object-detail.component.ts.Publishing',
  icon: 'fa-globe',
  tabs: [
    { path: 'publishing-general', pane: 'publishing', name: 'object-detail.component.ts.General', icon: 'fa-bars' },
    ...channels.filter(({ isForObject }) => isForObject).map((plugin) => toTab(plugin, 'publishing')),
  ],
});
const toTab = ({ url, name, icon }: Plugin, pane: string): ObjectTab => ({ path: url, name, icon, pane });

/** What can be done with an object: its content and properties, and between them what the applet's plug-ins add. */
export function objectTabs(plugins: readonly Plugin[], hasPane: (pane: string) => boolean): ObjectTabs {
  const channels = plugins.filter(({ selector }) => selector.includes('publishing'));
  const others = plugins.filter((plugin) => !channels.includes(plugin) && plugin.selector !== 'permissions');
  const hasPermissions = plugins.some(({ selector }) => selector === 'permissions');
  return [
    ...(hasPane('content') ? [CONTENT] : []),
    ...others
      .filter(({ isForObject, selector }) => isForObject && hasPane(selector))
      .map((plugin) => toTab(plugin, plugin.selector)),
    ...(hasPermissions && hasPane('permissions') ? [PERMISSIONS] : []),
    ...(channels.length && hasPane('publishing') ? [publishingOf(channels)] : []),
    PROPERTIES,
  ];
}
