// What each package brings to the local services, by its name in records/packages.ts.
export { plugin as calendar } from './calendar/plugin.ts';
export { plugin as contacts } from './contacts/plugin.ts';
export { plugin as ecommerce } from './ecommerce/plugin.ts';
export { plugin as files } from './files/plugin.ts';
export { plugin as forms } from './forms/plugin.ts';
export { plugin as places } from './places/plugin.ts';
export { plugin as planner } from './planner/plugin.ts';
export { plugin as projects } from './projects/plugin.ts';
