/*
 * Gives the café a page for those at work, filled by a single planner widget.
 */
import { type Page, widget } from '../pages.ts';

/**
 * The café's menu points here by the Swedish address, personal.
 */
export const staffPage: Page = {
  url: ['personal', 'staff'],
  name: ['Personal', 'Staff'],
  icon: 'fa-calendar-check-o',
  description: ['Dagens sysslor, för den som jobbar.', 'Today’s tasks, for those at work.'],
  views: 0.02,
  columns: [[widget('planner', { header: 'Personal' }, { header: 'Staff' })]],
};
