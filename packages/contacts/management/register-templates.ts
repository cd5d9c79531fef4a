import type { ContactRegisterSettings } from '@velko/records/contact';

interface RegisterTemplate {
  readonly id: string;
  readonly text: string;
  readonly settings: ContactRegisterSettings;
}
const NOTHING = {
  translations: {},
  UseImage: false,
  UseActivationDate: false,
  UseInactivationDate: false,
  UseInactivationReason: false,
};
/** What usual registers need. Their own names are fixed: they become the register's, not the program's. */
export const REGISTER_TEMPLATES: readonly RegisterTemplate[] = [
  { id: '1', text: 'contact-register-fields.component.html.Contacts', settings: NOTHING },
  {
    id: '2',
    text: 'contact-register-fields.component.html.Customers',
    settings: { ...NOTHING, translations: { ContactNumber: 'Kundnummer' } },
  },
  {
    id: '3',
    text: 'contact-register-fields.component.html.Members',
    settings: {
      ...NOTHING,
      translations: {
        ContactNumber: 'Medlemsnummer',
        ActivationDate: 'Inträdesdatum',
        InactivationDate: 'Utträdesdatum',
        InactivationReason: 'Utträdesorsak',
      },
      UseActivationDate: true,
      UseInactivationDate: true,
      UseInactivationReason: true,
    },
  },
  {
    id: '4',
    text: 'contact-register-fields.component.html.Suppliers',
    settings: { ...NOTHING, translations: { ContactNumber: 'Leverantörsnummer' } },
  },
];
