import { Injectable } from '@angular/core';
import type { ActivatedRoute, Router } from '@angular/router';

/** What a host page hands to the package screens that it shows. */
export interface RouteDataParams {
  breadCrumbLevel?: number;
  systemFormTags?: string;
  systemFileTags?: string;
  systemCalendarTags?: string;
  systemPlacesTags?: string;
  date?: string;
  startDate?: Date;
}

@Injectable({ providedIn: 'root' })
export class RoutingService {
  routeDataParams?: RouteDataParams;

  /** An address parameter of the route or of the nearest one above it that has it. */
  getRouteParam(route: ActivatedRoute, name: string): string | null {
    const owner = route.snapshot.pathFromRoot.findLast(({ params }) => params[name] !== undefined);
    return (owner?.params[name] as string | undefined) ?? null;
  }

  /** Whether the last part of the current address is this one; with the flag, whether any is. */
  isActiveRoute(segment: string, router: Router, isAnyPart = false): boolean {
    const parts = router.url.split('/');
    return isAnyPart ? parts.includes(segment) : parts.at(-1) === segment;
  }
}
