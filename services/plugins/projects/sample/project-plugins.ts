/*
 * Lists the kinds of plugin a project can have as ready records, with their default names, icons
 * and addresses, all built by one helper.
 */
import { ProjectPluginType } from '../../../../records/project.ts';
import type { Json } from '../../../engine/store.ts';
import type { Words } from '../../../sample/applet-sample.ts';

/**
 * Writes the same enum value to pluginId and type. The name stays a pair of languages here,
 * whereas projectRecord picks one with say.
 */
const plugin = (type: keyof typeof ProjectPluginType, name: Words, icon: string, address: string): Json => ({
  pluginId: ProjectPluginType[type],
  type: ProjectPluginType[type],
  name,
  icon,
  address,
});
/** What a project can have, and where it opens below it. */
export const projectPlugins: Json[] = [
  plugin('Calendar', ['Kalender', 'Calendar'], 'fa-calendar', 'calendar'),
  plugin('Files', ['Filarkiv', 'File archive'], 'fa-folder-open-o', 'files'),
  plugin('Forms', ['Formulär', 'Forms'], 'fa-list-alt', 'forms'),
  plugin('Maps', ['Kartor', 'Maps'], 'fa-map', 'maps'),
  plugin('Drawings', ['Ritningar', 'Drawings'], 'fa-map-o', 'drawings'),
  plugin('Notes', ['Anteckningar', 'Notes'], 'fa-sticky-note-o', 'notes'),
  plugin('Members', ['Medlemmar', 'Members'], 'fa-users', 'members'),
];
