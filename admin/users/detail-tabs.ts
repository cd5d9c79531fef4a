import type { Tab, TabSection } from '@velko/core/panes/tab-frame.component';

const PROPERTIES = { path: 'properties', name: 'user-detail.component.ts.Properties', icon: 'fa-list' };

/** What can be seen of a user or a group. A new one is stored first. */
export const detailTabs = (isNew: boolean, members: Tab): readonly (Tab | TabSection)[] =>
  isNew ? [PROPERTIES] : [PROPERTIES, members];
