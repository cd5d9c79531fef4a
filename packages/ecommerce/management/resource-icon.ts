import { type EcommerceResource, ResourceType } from '@velko/records/booking';

/** Stands in for a missing picture. */
export const resourceIcon = (resource: Partial<EcommerceResource> | null | undefined): string =>
  resource?.resourceType === ResourceType.Place ? 'fa-building' : 'fa-user';
