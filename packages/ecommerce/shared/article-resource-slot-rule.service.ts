import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ArticleResource, ArticleResourceSlotRule, FreeTime } from '@velko/records/booking';
import { inPascalCase } from '@velko/records/key-case';

/** The client of weekly rules and of the free times that they leave. */
@Injectable({ providedIn: 'root' })
export class ArticleResourceSlotRuleService {
  private readonly api = inject(ApiService).at('ecommerce');

  getArticleResourceSlotRules(articleResourceGuid: string): Promise<ArticleResourceSlotRule[]> {
    return this.api.get(address`api/articleResourceSlotRules/${articleResourceGuid}`);
  }
  /** Replaces the whole week. */
  postArticleResourceSlotRules(
    { articleResourceGuid }: Pick<ArticleResource, 'articleResourceGuid'>,
    rules: readonly ArticleResourceSlotRule[],
  ): Promise<void> {
    return this.api.post(address`api/articleResourceSlotRules/${articleResourceGuid}`, inPascalCase(rules));
  }
  /** The times that the rules offer in a period, the taken ones too. */
  getResourceSlots(articleResourceGuid: string, start: Date, end: Date): Promise<FreeTime[]> {
    const values = { startDate: start.toUTCString(), endDate: end.toUTCString(), calendarViewType: 1 };
    return this.api.get(address`api/articleResourceSlotRules/free/${articleResourceGuid}` + query(values));
  }
}
