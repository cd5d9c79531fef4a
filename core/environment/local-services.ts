import type { Services } from './environment';

/** The stand-ins of this project, at "http://localhost:4400/". The packages' APIs lie below paths of their own. */
export function localServices(address: string): Services {
  const tiles = (kind: string) => `${address}tiles/${kind}/{z}/{x}/{y}.svg`;
  return {
    apiEndpoint: address,
    packageEndpoint: (name) => (name === 'forms' ? '' : `${address}${name}/`),
    wsEndpoint: `${address.replace('http', 'ws')}notifications`,
    authorizationEndpoint: `${address}signin`,
    map: {
      tiles: { roadmap: tiles('roadmap'), satellite: tiles('satellite') },
      name: 'Google maps',
      credit: '',
      streetView: `${address}street/{latitude},{longitude}`,
      start: { latitude: 58.352, longitude: 11.224, zoom: 14 }, // Strandvik: they draw a map of their own
    },
  };
}
