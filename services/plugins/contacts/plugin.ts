import { CONTACTS_WIDGET_DEFAULTS } from '../../../records/contact-widget.ts';
import { inLanguages } from '../../sample/edition.ts';
import type { LocalPlugin } from '../local-plugin.ts';
import { contacts } from './contacts.ts';
import { associations } from './sample/associations.ts';
import { registerRecords } from './sample/contact-sample.ts';
import { members } from './sample/members.ts';
import { regulars } from './sample/regulars.ts';

export const plugin: LocalPlugin = {
  api: contacts,
  kinds: [
    {
      selector: 'contacts',
      name: ['Kontakter', 'Contacts'],
      icon: 'fa-address-book-o',
      description: ['Register över medlemmar, gäster och företag.', 'Registers of members, guests and companies.'],
    },
    {
      selector: 'coupons',
      name: ['Kuponger', 'Coupons'],
      icon: 'fa-ticket',
      description: ['Kontakter får kuponger att använda.', 'Contacts get coupons to use.'],
      rights: [],
    },
  ],
  widgets: [
    {
      selector: 'contacts-widget',
      name: ['Kontakter', 'Contacts'],
      icon: 'fa-address-book-o',
      defaultSettings: { ...CONTACTS_WIDGET_DEFAULTS, viewLegalNumber: false, viewInactivationReason: false },
    },
  ],
  samples: () => inLanguages([members, regulars, associations], registerRecords),
};
