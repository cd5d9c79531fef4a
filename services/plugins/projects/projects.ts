import { freeName } from '../../backend/free-name.ts';
import { inLanguage } from '../../backend/language.ts';
import { appletOf, insidePlugin, onlyRead, requireRight, requireUser } from '../../backend/rights.ts';
import { now } from '../../clock.ts';
import type { Api } from '../../engine/api.ts';
import { type Call, many, one, Refusal, type Resource, signedIn } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';
import { guardContents, guardProject, isPublic, ownProjects } from './project-access.ts';
import { copyProject, dropContents } from './project-copies.ts';

type Prepare = NonNullable<Resource['prepare']>;

function requireText(record: Json, ...fields: string[]): void {
  const missing = fields.find((field) => !String(record[field] ?? '').trim());
  if (missing) throw new Refusal(400, `The ${missing} is missing`);
}
/** What belongs to a project stays in it, whatever the body says. */
const inProject =
  (...required: string[]): Prepare =>
  (changes, _call, before) => {
    requireText({ ...before, ...changes }, ...required);
    return { ...changes, projectId: before?.['projectId'] ?? changes['projectId'], lastModifiedDate: now() };
  };

/** A list for the administration. Visitors have one of their own. */
function managed(call: Call, select: (project: Json) => boolean): unknown {
  const applet = call.api.find('applets', call.args[0] ?? '', call);
  requireRight('read', applet, call, 'projects');
  return call.api.list('projects', call.api.where('projects', 'appletGuid', applet['appletGuid']).filter(select), call);
}
/** The sub category that a request names, in an applet. */
function categoryIn(appletGuid: unknown, guid: string, call: Call): Json {
  const category = call.api.find('projectchildcategories', guid, call);
  const owner = call.api.parentOf('projectchildcategories', category);
  if (owner?.['appletGuid'] !== appletGuid) throw new Refusal(400, 'The sub category belongs to another applet');
  return category;
}

function nameBeside({ name, appletGuid }: Json, place: Json, api: Api): unknown {
  const near = api
    .where('projects', 'appletGuid', appletGuid)
    .filter((project) =>
      ['isProjectType', 'projectChildCategoryId'].every((key) => (project[key] || null) === (place[key] || null)),
    );
  return freeName({ name }, near);
}

/** Projects with all that stands in them, and the types that they are made of. */
export const projects: Record<string, Resource> = {
  projectplugindefinitions: {
    record: 'Plugin',
    address: 'plugins',
    isPublic: true,
    guard: onlyRead,
    derive: inLanguage,
  },

  projects: {
    record: 'Project',
    parent: 'applets',
    parentKey: 'appletGuid',
    isPublic: true,
    relations: {
      plugins: many('projectplugins'),
      projectChildCategories: many('projectchildcategories'),
      projectType: one('projects', 'projectTypeId'),
      members: many('projectmembers'),
      notes: many('projectnotes'),
    },
    guard: guardProject,
    select: (all) => all.filter((project) => !project['isProjectType'] && !project['projectChildCategoryId']),
    // Where a project stands is settled when it is made.
    prepare(changes, { api }, before) {
      const project: Json = { ...before, ...changes };
      requireText(project, 'name', 'icon');
      const { appletGuid, isProjectType = false, projectTypeId = null } = before ?? changes;
      const projectChildCategoryId = (before ?? changes)['projectChildCategoryId'] || null;
      const category = api.get('projectchildcategories', projectChildCategoryId);
      const owner = category && api.parentOf('projectchildcategories', category);
      if (projectChildCategoryId && owner?.['appletGuid'] !== appletGuid) {
        throw new Refusal(400, 'There is no such sub category');
      }
      const place = { appletGuid, isProjectType, projectTypeId, projectChildCategoryId };
      return { ...changes, ...place, lastModifiedDate: now() };
    },
    dropped: dropContents,
    actions: {
      'GET projecttypes': (call) => managed(call, (project) => project['isProjectType'] === true),
      'GET projectchildren': (call) => {
        const { api } = call;
        const category = api.find('projectchildcategories', call.args[0] ?? '', call);
        const { appletGuid } = api.parentOf('projectchildcategories', category)!;
        const { projectChildCategoryId } = category;
        const isInside = (project: Json) => project['projectChildCategoryId'] === projectChildCategoryId;
        return managed({ ...call, args: [String(appletGuid)] }, isInside);
      },
      'GET user': (call) => {
        const { api, args, query } = call;
        if (args[0] === 'details') return api.details('projects', args[1] ?? '', call);
        const applet = api.find('applets', args[0] ?? '', call);
        api.requireRead('applets', applet, call);
        const guid = query['projectChildCategoryGuid'];
        const category = guid ? categoryIn(applet['appletGuid'], guid, call) : undefined;
        const own = ownProjects(call);
        const isOwn = query['projectTypes'] === 'user';
        /** One's own inside of a project that isn't stands beside the outermost: nothing else leads there. */
        const placeOf = ({ projectChildCategoryId }: Json) => {
          const around = api.get('projectchildcategories', projectChildCategoryId)?.['projectId'];
          return around && (!isOwn || own.has(around)) ? projectChildCategoryId : null;
        };
        const found = api
          .where('projects', 'appletGuid', applet['appletGuid'])
          .filter(
            (project) =>
              !project['isProjectType'] &&
              placeOf(project) === (category?.['projectChildCategoryId'] ?? null) &&
              (isOwn ? own.has(project['projectId']) : isPublic(project)),
          );
        return api.list('projects', found, call);
      },
      'GET copy': (call) => {
        const { api } = call;
        signedIn(call);
        const project = api.find('projects', call.args[0] ?? '', call);
        guardProject('read', project, call, 'projects');
        guardProject('create', project, call, 'projects');
        copyProject(project, { name: nameBeside(project, project, api) }, api);
      },
      'GET createfromprojecttype': (call) => {
        const { api, query } = call;
        signedIn(call);
        const type = api.find('projects', call.args[0] ?? '', call);
        guardProject('create', type, call, 'projects');
        if (!type['isProjectType']) throw new Refusal(400, 'This is no project type');
        const guid = query['projectChildCategoryGuid'];
        const category = guid ? categoryIn(type['appletGuid'], guid, call) : undefined;
        const place = { isProjectType: false, projectChildCategoryId: category?.['projectChildCategoryId'] ?? null };
        const name = nameBeside(type, place, api);
        copyProject(type, { ...place, name, projectTypeId: type['projectId'] }, api);
      },
    },
  },

  projectplugins: {
    record: 'ProjectPlugin',
    parent: 'projects',
    isPublic: true,
    relations: { plugin: one('projectplugindefinitions') },
    // Whoever may change a project says what it has.
    guard: guardContents((right) => (right === 'delete' ? 'edit' : right)),
    prepare({ pluginId, name, icon, description, projectId }, _call, before) {
      requireText({ ...before, name }, 'name');
      return before ? { name, icon, description } : { projectId, pluginId, name, icon, description };
    },
    isSame: ({ projectId, pluginId }, { api }) =>
      api.where('projectplugins', 'projectId', projectId).find((plugin) => plugin['pluginId'] === pluginId),
  },
  projectchildcategories: {
    record: 'ProjectChildCategory',
    parent: 'projects',
    isPublic: true,
    relations: { projects: many('projects', 'projectChildCategoryId') },
    guard: guardContents(),
    prepare: inProject('name', 'icon'),
  },
  projectmembers: {
    record: 'ProjectMember',
    address: 'projects/members',
    parent: 'projects',
    guard: insidePlugin('projects'),
    prepare(changes, call, before) {
      const member = inProject('name')(changes, call, before);
      requireUser(member, before, appletOf('projectmembers', member, call), call);
      const { appletGuid: _guid, ...fields } = member;
      return fields;
    },
    actions: {
      'GET user': (call) => {
        const { api } = call;
        const project = api.find('projects', call.args[0] ?? '', call);
        api.requireRead('projects', project, call);
        return api
          .ownedBy('projects', project, 'projectmembers')
          .map(({ projectMemberId, name, isActive }) => ({ projectMemberId, name, isActive }));
      },
    },
  },
  projectnotes: {
    record: 'ProjectNote',
    parent: 'projects',
    guard: insidePlugin('projects'),
    prepare: inProject('text'),
  },
};
