import type { Resource } from '../engine/resource.ts';
import { applets } from './applets.ts';
import { content } from './content.ts';
import { objects } from './objects.ts';
import { people } from './people.ts';

/** The backend API's resources, by the name that stands in their addresses. */
export const backend: Readonly<Record<string, Resource>> = { ...people, ...applets, ...objects, ...content };
