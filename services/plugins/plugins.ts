import type { Resources } from '../engine/records.ts';
import { contacts } from './contacts.ts';
import { ecommerce } from './ecommerce.ts';
import { places } from './places.ts';
import { planner } from './planner.ts';
import { projects } from './projects.ts';

/** The plug-ins with an API of their own, by the name that stands in its addresses: /contacts/api/… */
export const plugins: Readonly<Record<string, Resources>> = { contacts, ecommerce, places, planner, projects };
