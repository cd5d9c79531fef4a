import { inLanguages } from '../../sample/edition.ts';
import type { LocalPlugin } from '../local-plugin.ts';
import { planner } from './planner.ts';
import { kitchen } from './sample/kitchen.ts';
import { plannerRecords } from './sample/planner-sample.ts';
import { trainers } from './sample/trainers.ts';

export const plugin: LocalPlugin = {
  api: planner,
  kinds: [
    {
      selector: 'planner',
      name: ['Planering', 'Planner'],
      icon: 'fa-calendar-check-o',
      description: ['Vad personal, maskiner och lokaler gör när.', 'What staff, machines and rooms do when.'],
    },
  ],
  widgets: [{ selector: 'planner-widget', name: ['Planering', 'Planner'], icon: 'fa-calendar-check-o' }],
  samples: () => inLanguages([kitchen, trainers], plannerRecords),
};
