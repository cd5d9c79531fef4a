import { type EcommerceResource, ResourceType } from '@velko/records/booking';
import { fileAddress } from '@velko/records/file-address';

type Shown = Partial<EcommerceResource> | null | undefined;

export const resourcePicture = (resource: Shown): string | null =>
  fileAddress(resource?.imageFilePath, resource?.filesBaseUrl) || null;
/** Stands in for a missing picture. */
export const resourceIcon = (resource: Shown): string =>
  resource?.resourceType === ResourceType.Place ? 'fa-building' : 'fa-user';
