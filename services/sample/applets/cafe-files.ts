/*
 * Fills the café's media library with pictures, a film, a sound and documents. Pages seldom ask
 * for a file by name; their file widgets select by tag, so the tags here decide what turns up
 * where. The booking page asks for sällskap or parties and so matches the party menu, the wine
 * list and the allergens.
 */
import type { SampleFile } from '../applet-sample.ts';

/**
 * Several tags stand in one string with a comma and no space between them. The tag hamnen is also
 * on the film and the sound, so a tag alone doesn't tell what kind of file it is. Documents have a
 * fileName with its ending kept in both languages, the others a name. The gallery page asks for
 * harbour-waves.wav by its file name, so renaming that one breaks the page.
 */
export const cafeFiles: readonly SampleFile[] = [
  { file: 'cafe-cover-landscape.svg', name: ['Kajen i gryningen', 'The quay at dawn'], tags: ['hamnen', 'harbour'] },
  {
    file: 'cafe-evening.svg',
    name: ['Kajen på kvällen', 'The quay at night'],
    tags: ['hamnen,kväll', 'harbour,evening'],
  },
  { file: 'cafe-moorings.svg', name: ['Båtar uppifrån', 'Boats from above'], tags: ['hamnen', 'harbour'] },
  { file: 'dish-shrimp-sandwich.svg', name: ['Räkmacka', 'Shrimp sandwich'], tags: ['mat', 'food'] },
  { file: 'dish-fish-soup.svg', name: ['Fisksoppa', 'Fish soup'], tags: ['mat', 'food'] },
  { file: 'dish-cinnamon-buns.svg', name: ['Kanelbullar', 'Cinnamon buns'], tags: ['mat,fika', 'food,coffee'] },
  { file: 'dish-waffle.svg', name: ['Våffla', 'Waffle'], tags: ['mat,fika', 'food,coffee'] },
  { file: 'dish-coffee.svg', name: ['Kaffe', 'Coffee'], tags: ['fika', 'coffee'] },
  { file: 'dish-salad.svg', name: ['Sallad', 'Salad'], tags: ['mat', 'food'] },
  {
    file: 'harbour-evening.webm',
    name: ['En kväll i augusti', 'An evening in August'],
    tags: ['hamnen,kväll', 'harbour,evening'],
  },
  { file: 'harbour-waves.wav', name: ['Vågor mot kajen', 'Waves against the quay'], tags: ['hamnen', 'harbour'] },
  { file: 'cafe-menu.pdf', fileName: ['Meny.pdf', 'Menu.pdf'], thumbnail: 'file-menu.svg', tags: ['mat', 'food'] },
  {
    file: 'cafe-parties.pdf',
    fileName: ['Meny för sällskap.pdf', 'Menu for parties.pdf'],
    thumbnail: 'file-menu.svg',
    tags: ['sällskap', 'parties'],
  },
  {
    file: 'cafe-wines.pdf',
    fileName: ['Vin och öl.pdf', 'Wines and beer.pdf'],
    thumbnail: 'file-wines.svg',
    tags: ['sällskap', 'parties'],
  },
  { file: 'cafe-allergens.xlsx', fileName: ['Allergener.xlsx', 'Allergens.xlsx'], tags: ['sällskap', 'parties'] },
];
