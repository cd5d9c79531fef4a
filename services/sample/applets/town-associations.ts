import { off, type Page, text, widget } from '../pages.ts';

/** Where the town's associations are found, as a list and on its map. */
export const associationsPage: Page = {
  url: ['foreningar', 'associations'],
  name: ['Föreningar', 'Associations'],
  icon: 'fa-users',
  description: ['Sjung, segla, odla eller spela schack.', 'Sing, sail, grow things or play chess.'],
  views: 0.06,
  columns: [
    [
      text('<h1>Föreningar i Strandvik</h1>', '<h1>Associations in Strandvik</h1>'),
      widget(
        'contacts',
        {
          contactRegisterName: 'Föreningar',
          allowView: true,
          ...off('listContactNumber', 'listEmailAddress'),
          listMailAddress: true,
          ...off(
            'listMailAddressZipCode',
            'listMailAddressCounty',
            'listMailAddressCountry',
            'viewContactNumber',
            'viewName',
            'viewType',
            'viewLegalNumber',
            'viewVisitingAddress',
            'viewInvoiceAddress',
            'viewInactivationReason',
          ),
        },
        { contactRegisterName: 'Associations' },
      ),
    ],
  ],
};
