import { inLanguages } from '../../sample/edition.ts';
import type { LocalPlugin } from '../local-plugin.ts';
import { booking } from './sample/booking.ts';
import { faults } from './sample/faults.ts';
import { formRecords } from './sample/form-sample.ts';
import { registration } from './sample/registration.ts';

export const plugin: LocalPlugin = {
  kinds: [
    {
      selector: 'forms',
      name: ['Formulär', 'Forms'],
      icon: 'fa-list-alt',
      description: ['Samlar in svar och visar rapporter.', 'Collects answers and shows reports.'],
    },
  ],
  widgets: [
    {
      selector: 'forms-widget',
      name: ['Formulär', 'Form'],
      icon: 'fa-list-alt',
      defaultSettings: {
        showAllForms: false,
        showMenu: true,
        allowCreate: true,
        allowList: false,
        allowView: false,
        allowEdit: false,
        allowTempSave: false,
        allowSearch: false,
        allowChangeViewMode: true,
        allowForward: false,
        showListFieldLabels: true,
        showHiddenFieldsInList: false,
        createdByFilter: 'user',
      },
    },
    {
      selector: 'forms-report-widget',
      name: ['Rapport', 'Report'],
      icon: 'fa-bar-chart',
      defaultSettings: {
        showTitleAndDescription: false,
        showFieldLabels: true,
        allowChangeTimePeriod: false,
        allowDownload: false,
      },
    },
  ],
  samples: () => inLanguages([booking, registration, faults], formRecords),
};
