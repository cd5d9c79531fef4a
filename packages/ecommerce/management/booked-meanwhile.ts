import type { ResourceSlot } from '@velko/records/booking';
import type { ResourceSlotService } from '../shared/resource-slot.service';

/** The reservations that a member has typed, with those that customers have made since the event was read. */
export async function withNewBookings(
  typed: number,
  { resourceSlotGuid, reservations: read }: Pick<ResourceSlot, 'resourceSlotGuid' | 'reservations'>,
  service: ResourceSlotService,
): Promise<number> {
  const { reservations } = await service.get(resourceSlotGuid);
  return Math.max(0, typed + reservations - read);
}
