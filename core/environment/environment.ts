import { InjectionToken } from '@angular/core';
import type { PackageName } from '@velko/records/packages';

interface MapSettings {
  /** Where the tiles come from: addresses with {z}, {x} and {y}. An empty one takes that kind of map away. */
  readonly tiles: { readonly roadmap: string; readonly satellite: string };
  /** The service, as lists of maps name it. */
  readonly name: string;
  /** Whose map it is: providers ask to be named on it. */
  readonly credit: string;
  /** A page that shows a place as one stands there; its address has {latitude} and {longitude}. Empty: there is none. */
  readonly streetView: string;
  /** What a map shows that has nothing to show. */
  readonly start: { readonly latitude: number; readonly longitude: number; readonly zoom: number };
}
/** There is something to switch between. */
export const hasMapKinds = ({ tiles }: MapSettings): boolean => !!tiles.roadmap && !!tiles.satellite;

/** The services around the programs. Base addresses end with "/". */
export interface Services {
  readonly apiEndpoint: string;
  /** The API of a package. Where the address is empty, the backend answers for it. */
  readonly packageEndpoint: (name: PackageName) => string;
  /** The chat's web socket, without a query. */
  readonly wsEndpoint: string;
  /** The OpenID Connect authorization server, without a "/" at the end. */
  readonly authorizationEndpoint: string;
  readonly map: MapSettings;
}

/** How a build reaches the services, and what they know it by. */
export interface Environment extends Services {
  readonly production: boolean;
  readonly environment: 'development' | 'stage' | 'production' | 'phone';
  /** Where published applets open: the app's own web address. */
  readonly appUrl: string;
  readonly apiClientId: string;
  /** Asked for after "openid profile", separated by blanks. */
  readonly apiScopes: string;
  /** Where the browser comes back to after a sign-in and a sign-out. */
  readonly signInReturnUrl: string;
  /** The small page to which an answer in a hidden frame or a popup comes back: `assets/oidc.html`. */
  readonly silentRenewalUrl: string;
  /** The client under which the portal signs in; a sign-in of its in the same tab is taken over. */
  readonly portalClientId: string;
  /** A bearer token for development builds; never sent by a production build. */
  readonly devToken: string;
}

export const ENVIRONMENT = new InjectionToken<Environment>('environment');
