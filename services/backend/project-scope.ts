import type { ProjectsWidgetSettings } from '../../records/project.ts';
import type { Records } from '../engine/records.ts';
import { type Call, Refusal, type Right, signedIn } from '../engine/resource.ts';
import type { Json } from '../engine/store.ts';
import { placedWidgets } from './placed-widgets.ts';
import { hasPluginRight, requireRight } from './rights.ts';

/** Files, calendars, forms and maps that stand in a project carry its guid. Pictures carry a word that is no guid. */
export const projectOf = ({ systemTags }: Json, api: Records): Json | undefined =>
  systemTags ? api.byGuid('projects', systemTags) : undefined;

/**
 * Outside of projects, whoever may open the applet reads, and the rights on the plug-in govern the rest. What stands in a
 * project is read by those who may open that, and by everybody where a page shows it by its name; the rights on projects
 * count as well.
 */
export function requireRecordRight(
  right: Right,
  record: Json,
  applet: Json | undefined,
  call: Call,
  selectors: readonly string[],
  isOnPage = () => false,
): void {
  const { api } = call;
  const project = projectOf(record, api);
  if (right !== 'read') {
    if (project && project['appletGuid'] !== applet?.['appletGuid']) {
      throw new Refusal(400, 'The project belongs to another applet');
    }
    return requireRight(right, applet, call, ...selectors, ...(project ? ['projects'] : []));
  }
  if (!project || api.isReadable('projects', project, call)) return;
  if (hasPluginRight('read', api.byGuid('applets', project['appletGuid']), call, ...selectors) || isOnPage()) return;
  signedIn(call);
  throw new Refusal(403, 'This belongs to a project that is closed to you');
}

/** Those of the project that a list asks for; without one, those that people keep outside of all projects. */
export function inScope(name: string, records: readonly Json[], call: Call): readonly Json[] {
  const { api, query } = call;
  const { systemTags } = query;
  if (!systemTags) return records.filter((record) => !record['systemTags']);
  if (!projectOf(query, api)) return []; // else one could ask for the pictures by their word
  // An empty list would say that there is nothing.
  api.requireRead(name, { systemTags }, call);
  return records.filter((record) => record['systemTags'] === systemTags);
}
/**
 * Pages know records by their names, and projects of one type have the same ones. A name means what stands outside of all
 * projects, and a project's record only where there is no other.
 */
export function meantBy(name: unknown, records: readonly Json[], api: Records): readonly Json[] {
  const same = records.filter((record) => record['name'] === name);
  const outside = same.filter((record) => !projectOf(record, api));
  return outside.length ? outside : same.slice(0, 1);
}
/** Whether a widget on one of the applet's pages shows this record by its name. */
export function isNamedOnPage(
  record: Json,
  records: readonly Json[],
  applet: Json | undefined,
  api: Records,
  setting: string,
  ...widgets: string[]
): boolean {
  const { name } = record;
  return (
    !!name &&
    !!applet &&
    meantBy(name, records, api).includes(record) &&
    widgets.some((widget) =>
      placedWidgets(widget, applet, api).some((settings) => [settings[setting]].flat().includes(name)),
    )
  );
}
/** Whether a page lets visitors into projects, with this module switched on. */
export const isShownInProjects = (
  record: Json,
  applet: Json | undefined,
  api: Records,
  module: keyof ProjectsWidgetSettings,
): boolean =>
  !!applet &&
  !!projectOf(record, api) &&
  placedWidgets('projects-widget', applet, api).some((settings) => settings[module] !== false);
