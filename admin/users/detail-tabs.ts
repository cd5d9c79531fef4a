import type { Tab, TabSection } from '@velko/core/panes/tab-frame.component';

const PROPERTIES = { path: 'properties', name: 'user-detail.component.ts.Properties', icon: 'fa-list' };
const PERMISSIONS = {
  name: 'user-detail.component.ts.Permissions',
  icon: 'fa-lock',
  startsClosed: true,
  tabs: [
    { path: 'permissions-applet', name: 'user-detail.component.ts.Applet', icon: 'fa-th-large' },
    { path: 'permissions-objects', name: 'user-detail.component.ts.Objects', icon: 'fa-object-group' },
  ],
};

/** What there is to say of a user or a group. A new one is stored first. */
export const detailTabs = (isNew: boolean, members: Tab): readonly (Tab | TabSection)[] =>
  isNew ? [PROPERTIES] : [PROPERTIES, members, PERMISSIONS];
