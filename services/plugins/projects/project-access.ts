import { appletUsersOf } from '../../backend/members.ts';
import { appletOf, requireRight } from '../../backend/rights.ts';
import type { Call, Resource, Right } from '../../engine/resource.ts';
import type { Json } from '../../engine/store.ts';

type Guard = NonNullable<Resource['guard']>;

/** The ids of the projects in which the person takes part, as a user of the applet. */
export function ownProjects(call: Call): ReadonlySet<unknown> {
  const memberships = appletUsersOf(call).flatMap(({ appletUserGuid }) =>
    call.api.where('projectmembers', 'appletUserGuid', appletUserGuid),
  );
  return new Set(memberships.filter(({ isActive }) => isActive !== false).map(({ projectId }) => projectId));
}
/** Visitors use projects. Types are for those alone who make projects of them. */
export const isPublic = (project: Json): boolean => project['isPublic'] === true && !project['isProjectType'];

/** Public projects are open to everybody, the others to their active members and to whoever has the right. */
export const guardProject: Guard = (right, project, call) => {
  const isStored = right === 'read' && !!project['projectId'];
  if (isStored && (isPublic(project) || ownProjects(call).has(project['projectId']))) return;
  requireRight(right, call.api.byGuid('applets', project['appletGuid']), call, 'projects');
};

/** What visitors see of a project's contents, they see with the project. */
export const guardContents =
  (changing: (right: Right) => Right = (right) => right): Guard =>
  (right, record, call, name) => {
    if (right !== 'read') requireRight(changing(right), appletOf(name, record, call), call, 'projects');
  };
