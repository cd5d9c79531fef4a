import { type Call, Refusal } from '../../engine/resource.ts';
import { placeOnMap } from '../../map-tiles.ts';
import { guardContact } from './contact-access.ts';

/** Stands in for a service that knows the whole world. */
const TOWNS: Readonly<Record<string, readonly [latitude: number, longitude: number]>> = {
  strandvik: [58.352, 11.224],
  nordvik: [58.431, 11.316],
  åsby: [58.395, 11.402],
  hamra: [58.301, 11.377],
  sundby: [58.268, 11.291],
  tallhöjden: [58.447, 11.271],
  göteborg: [57.7089, 11.9746],
  stockholm: [59.3293, 18.0686],
  malmö: [55.605, 13.0038],
};

/** Addresses that stand on the drawn map of Strandvik. */
const STRANDVIK: Readonly<Record<string, readonly [x: number, y: number]>> = {
  'kyrkogatan 8': [800, 250],
  lotsholmen: [1440, 820],
  'norra kajen 2': [1250, 730],
  'norrgatan 21': [690, 480],
  rosenlund: [1000, 560],
  'sjövägen 40': [560, 960],
  skogsvallen: [266, 560],
  'södra hamnen 6': [1060, 850],
  tallhöjden: [266, 150],
};

/** Where an address lies: in its town, a little apart from the others. */
export function positionOf(address: unknown, city: unknown): { latitude: number; longitude: number } {
  const town =
    TOWNS[
      String(city ?? '')
        .trim()
        .toLowerCase()
    ];
  if (!town) throw new Refusal(404, 'The address could not be found');
  const drawn =
    town === TOWNS['strandvik'] &&
    STRANDVIK[
      String(address ?? '')
        .trim()
        .toLowerCase()
    ];
  if (drawn) {
    const [latitude, longitude] = placeOnMap(...drawn);
    return { latitude, longitude };
  }
  const number = [...String(address ?? '')].reduce((sum, letter) => (sum * 31 + letter.charCodeAt(0)) % 10_007, 7);
  const [latitude, longitude] = town;
  return {
    latitude: Number((latitude + ((number % 100) - 50) / 10_000).toFixed(6)),
    longitude: Number((longitude + (Math.floor(number / 100) - 50) / 6_000).toFixed(6)),
  };
}

/** GET coordinates/<contactGuid> for a stored address, coordinates/address/<registerGuid>?… for one that is typed. */
export function coordinates(call: Call): unknown {
  const [first = '', registerGuid = ''] = call.args;
  if (first === 'address') {
    const { contactRegisterId } = call.api.find('contactregisters', registerGuid, call);
    guardContact('read', { contactRegisterId }, call);
    return positionOf(call.query['address'], call.query['city']);
  }
  const contact = call.api.find('contacts', first, call);
  guardContact('read', contact, call);
  return positionOf(contact['address'], contact['city']);
}
