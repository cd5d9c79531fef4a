import { copyCalendar } from '../calendar/calendars.ts';
import { copyForm } from '../forms/forms.ts';
import type { Records } from '../../engine/records.ts';
import type { Json } from '../../engine/store.ts';
import { copyMap } from '../places/places.ts';

/** A project with its sub categories and the projects in them. */
interface Tree {
  readonly project: Json;
  readonly categories: readonly { readonly category: Json; readonly children: readonly Tree[] }[];
}
function treeOf(project: Json, api: Records): Tree {
  const categories = api.ownedBy('projects', project, 'projectchildcategories').map((category) => ({
    category,
    children: api.ownedBy('projectchildcategories', category, 'projects').map((child) => treeOf(child, api)),
  }));
  return { project, categories };
}

/**
 * Makes a project that begins as another one is: with its plug-ins, notes, sub categories and child projects, and with what
 * stands in each. People and the entries of forms stay behind. All is read before anything is stored: the new project may
 * come to stand inside the very one that it repeats.
 */
export const copyProject = (source: Json, changes: Json, api: Records): Json =>
  plant(treeOf(source, api), changes, api);

function plant({ project, categories }: Tree, changes: Json, api: Records): Json {
  const lastModifiedDate = new Date().toISOString();
  const copy = api.copy('projects', project, { lastModifiedDate, ...changes });
  const { projectId, projectGuid: systemTags } = copy;
  for (const name of ['projectplugins', 'projectnotes']) {
    for (const part of api.ownedBy('projects', project, name)) api.copy(name, part, { projectId, lastModifiedDate });
  }
  const contents = (name: string) => api.where(name, 'systemTags', project['projectGuid']);
  for (const form of contents('appletobjectforms')) copyForm(form, { systemTags }, api);
  for (const calendar of contents('appletcalendars')) copyCalendar(calendar, { systemTags }, api);
  for (const map of contents('maps')) copyMap(map, { systemTags }, api);
  for (const file of contents('appletfiles')) api.copy('appletfiles', file, { systemTags });
  for (const { category, children } of categories) {
    const { projectChildCategoryId } = api.copy('projectchildcategories', category, { projectId, lastModifiedDate });
    for (const child of children) plant(child, { projectChildCategoryId }, api);
  }
  return copy;
}

/** Nothing leads any more to what stood in a removed project. */
export function dropContents({ projectGuid }: Json, api: Records): void {
  for (const name of ['appletobjectforms', 'appletcalendars', 'maps', 'appletfiles']) {
    for (const record of api.where(name, 'systemTags', projectGuid)) api.drop(name, record);
  }
}
