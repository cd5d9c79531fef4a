import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ArticleResourceSlot, ResourceSlot } from '@velko/records/booking';
import { inPascalCase } from '@velko/records/key-case';

/** The client of the slots that are planned for an article. */
@Injectable({ providedIn: 'root' })
export class ArticleResourceSlotService {
  private readonly api = inject(ApiService).at('ecommerce');

  getArticleResourceSlot(articleResourceSlotGuid: string, includes?: string): Promise<ArticleResourceSlot> {
    return this.api.get(address`api/articleResourceSlots/details/${articleResourceSlotGuid}` + query({ includes }));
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
  /** A `resourceSlot` inside it, without an id yet, is made too. */
  postArticleResourceSlot(link: object): Promise<void> {
    return this.api.post('api/articleResourceSlots/', inPascalCase(link));
  }
  putArticleResourceSlot({
    articleResourceSlotGuid,
    ...link
  }: Pick<ArticleResourceSlot, 'articleResourceSlotGuid'>): Promise<void> {
    const body = { ...inPascalCase(link), articleResourceSlotGuid };
    return this.api.put(address`api/articleResourceSlots/${articleResourceSlotGuid}`, body);
  }
  deleteArticleResourceSlot(articleResourceSlotGuid: string): Promise<void> {
    return this.api.delete(address`api/articleResourceSlots/${articleResourceSlotGuid}`);
  }
}
