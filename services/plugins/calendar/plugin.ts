import type { LocalPlugin } from '../local-plugin.ts';

export const plugin: LocalPlugin = {
  kinds: [
    {
      selector: 'calendar',
      name: ['Kalender', 'Calendar'],
      icon: 'fa-calendar',
      description: ['Händelser som besökare kan följa.', 'Events that visitors can follow.'],
    },
  ],
  widgets: [{ selector: 'calendar-widget', name: ['Kalender', 'Calendar'], icon: 'fa-calendar' }],
};
