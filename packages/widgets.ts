// The widgets that each package brings: for the app, and for the admin, which alone asks for the editors.
export { widgets as calendar } from './calendar/widget/widgets';
export { widgets as contacts } from './contacts/widget/widgets';
export { widgets as ecommerce } from './ecommerce/widget/widgets';
export { widgets as files } from './files/widget/widgets';
export { widgets as forms } from './forms/widget/widgets';
export { widgets as pdf } from './pdf/widget/widgets';
export { widgets as places } from './places/widget/widgets';
export { widgets as planner } from './planner/widget/widgets';
export { widgets as print } from './print/widget/widgets';
export { widgets as projects } from './projects/widget/widgets';
export { widgets as rssFeed } from './rss-feed/widget/widgets';
