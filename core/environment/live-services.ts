import type { Services } from './environment';

/** What a real deployment runs on, for both programs: fill in its addresses. */
export const liveServices: Services = {
  apiEndpoint: 'https://api.example.com/',
  packageEndpoint: (name) => (name === 'forms' ? '' : `https://${name}.example.com/`),
  wsEndpoint: 'wss://api.example.com/notifications',
  authorizationEndpoint: 'https://signin.example.com',
  map: {
    tiles: {
      roadmap: 'https://tiles.example.com/roadmap/{z}/{x}/{y}.png',
      satellite: 'https://tiles.example.com/satellite/{z}/{x}/{y}.png',
    },
    name: 'Google maps',
    credit: '',
    streetView: '',
    start: { latitude: 62.4, longitude: 16.3, zoom: 4 },
  },
};
