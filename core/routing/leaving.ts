import { inject, Injectable } from '@angular/core';
import type { CanDeactivateFn, Route } from '@angular/router';

/** Whether the page may be left. Whoever holds something that can be lost says so; until then nobody is asked. */
@Injectable({ providedIn: 'root' })
export class Leaving {
  losesWork: () => boolean = () => false;
  mayGoTo: (url: string) => boolean | Promise<boolean> = () => true;
}

const asksFirst: CanDeactivateFn<unknown> = (_component, _route, _from, to) => inject(Leaving).mayGoTo(to.url);

/** For the route around all pages: it asks at each change of the address, also when the same page stays. */
export const leavingAsks = { canDeactivate: [asksFirst], runGuardsAndResolvers: 'always' } satisfies Partial<Route>;
