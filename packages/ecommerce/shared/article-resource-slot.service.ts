import { Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { RecordClient } from '@velko/core/api/record-client';
import type { ArticleResourceSlot, ResourceSlot } from '@velko/records/booking';

/** The client of the slots that are planned for an article. A slot inside one, without an id yet, is made too. */
@Injectable({ providedIn: 'root' })
export class ArticleResourceSlotService extends RecordClient<ArticleResourceSlot, 'articleResourceSlotGuid'> {
  constructor() {
    super({
      api: 'ecommerce',
      path: 'api/articleResourceSlots',
      guid: 'articleResourceSlotGuid',
      postPath: 'api/articleResourceSlots/',
    });
  }

  /** The planned times of an article that touch a period. */
  getResourceSlots(articleResourceGuid: string, start: Date, end: Date): Promise<ResourceSlot[]> {
    const values = { startDate: start.toISOString(), endDate: end.toISOString() };
    return this.api.get(address`api/articleResourceSlots/resourceSlots/${articleResourceGuid}` + query(values));
  }
  /** The connection of a slot; fails with status 404 when it has none. */
  findArticleResourceSlot(resourceSlotGuid: string): Promise<ArticleResourceSlot> {
    return this.api.get(address`api/articleResourceSlots/find/${resourceSlotGuid}`);
  }
}
