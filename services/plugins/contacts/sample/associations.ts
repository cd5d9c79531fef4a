import { ContactType } from '../../../../records/contact.ts';
import type { Words } from '../../../sample/applet-sample.ts';
import { town } from '../../../sample/applets/town.ts';
import type { RegisterSample, SampleContact } from './contact-sample.ts';

const ACTIVITIES: readonly Words[] = [
  ['Sång', 'Singing'],
  ['Vinterbad', 'Winter bathing'],
  ['Fotboll', 'Football'],
  ['Odling', 'Gardening'],
  ['Schack', 'Chess'],
  ['Hembygd', 'Local history'],
  ['Rodd', 'Rowing'],
  ['Segling', 'Sailing'],
  ['Friluftsliv', 'Outdoors'],
];
const association = (
  name: Words,
  address: string,
  phone: string,
  activity: number,
  picture?: string,
  homePage?: string,
): SampleContact => ({
  values: {
    type: ContactType.Company,
    contactNumber: String(activity),
    name,
    address,
    phoneNumber: `0490-555 ${phone}`,
    homePage,
  },
  picture,
  own: [activity],
});

/** The associations of the town, which visitors find on its map. */
export const associations: RegisterSample = {
  applet: town,
  name: ['Föreningar', 'Associations'],
  town: 'Strandvik',
  groupName: ['Verksamhet', 'What they do'],
  fields: [
    {
      type: 'SingleChoice',
      name: ['Aktivitet', 'Activity'],
      options: ACTIVITIES,
      settings: { isList: true, isSearchable: true },
    },
  ],
  contacts: [
    association(['Hamnkören', 'Harbour Choir'], 'Kyrkogatan 8', '14', 1, 'club-of-singers.svg'),
    association(['Lotsholmens badare', 'Lotsholmen Bathers'], 'Lotsholmen', '31', 2, 'club-of-bathers.svg'),
    association('Nordvik IF', 'Skogsvallen', '02', 3, 'club-icon.svg', 'https://nordvikif.example.com'),
    association(['Rosenlunds koloniförening', 'Rosenlund Allotments'], 'Rosenlund', '47', 4, 'club-of-growers.svg'),
    association(['Strandviks schackklubb', 'Strandvik Chess Club'], 'Norrgatan 21', '60', 5),
    association(
      ['Strandviks hembygdsförening', 'Strandvik History Society'],
      'Sjövägen 40',
      '25',
      6,
      'club-of-keepers.svg',
    ),
    association(['Strandviks roddklubb', 'Strandvik Rowing Club'], 'Södra hamnen 6', '18', 7, 'club-of-rowers.svg'),
    association(
      ['Strandviks segelsällskap', 'Strandvik Sailing Club'],
      'Norra kajen 2',
      '12',
      8,
      'club-of-sailors.svg',
    ),
    association(['Tallhöjdens scouter', 'Tallhöjden Scouts'], 'Tallhöjden', '39', 9, 'club-of-scouts.svg'),
  ],
};
