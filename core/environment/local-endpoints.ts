import type { Environment } from './environment';

/** The local services answer for each plug-in below a path of its own, and for the forms as the backend. */
export function localPluginEndpoints(services: string): Environment['pluginEndpoints'] {
  return {
    contacts: `${services}contacts/`,
    ecommerce: `${services}ecommerce/`,
    forms: '',
    places: `${services}places/`,
    planner: `${services}planner/`,
    projects: `${services}projects/`,
  };
}
