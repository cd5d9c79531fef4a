import { type Page, widget } from '../pages.ts';

/** What the town builds: each building site is a project. */
export const worksPage: Page = {
  url: ['byggen', 'works'],
  name: ['Det vi bygger', 'What we build'],
  icon: 'fa-cubes',
  description: ['Tider, ritningar och frågor för varje bygge.', 'Times, plans and questions for each building site.'],
  views: 0.03,
  columns: [[widget('projects', { projectType: 'public', header: 'Det vi bygger' }, { header: 'What we build' })]],
};
