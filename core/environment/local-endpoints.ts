import type { Environment, MapSettings } from './environment';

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

/** They draw a map of their own, around Strandvik. */
export function localMap(services: string): MapSettings {
  const tiles = (kind: string) => `${services}tiles/${kind}/{z}/{x}/{y}.svg`;
  return {
    tiles: { roadmap: tiles('roadmap'), satellite: tiles('satellite') },
    name: 'Google maps',
    credit: '',
    streetView: `${services}street/{latitude},{longitude}`,
    start: { latitude: 58.352, longitude: 11.224, zoom: 14 },
  };
}
