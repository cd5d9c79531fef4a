import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import type { ArticleResource } from '@velko/records/booking';
import { ownKeysInPascalCase } from '@velko/records/key-case';

/** The client of the connections between articles and what is booked with them. */
@Injectable({ providedIn: 'root' })
export class ArticleResourceService {
  private readonly api = inject(ApiService).at('ecommerce');

  /** Those of an article, or of a resource: the guid may be either's. */
  getArticleResources(guid: string, includes?: string): Promise<ArticleResource[]> {
    return this.api.get(address`api/articleResources/${guid}` + query({ includes }));
  }
  getArticleResource(articleResourceGuid: string, includes?: string): Promise<ArticleResource> {
    return this.api.get(address`api/articleResources/details/${articleResourceGuid}` + query({ includes }));
  }
  postArticleResource(articleResource: object): Promise<ArticleResource> {
    return this.api.post('api/articleResources', ownKeysInPascalCase(articleResource));
  }
  putArticleResource({
    articleResourceGuid,
    ...articleResource
  }: Pick<ArticleResource, 'articleResourceGuid'>): Promise<void> {
    return this.api.put(address`api/articleResources/${articleResourceGuid}`, {
      ...ownKeysInPascalCase(articleResource),
      articleResourceGuid,
    });
  }
  deleteArticleResource(articleResourceGuid: string): Promise<void> {
    return this.api.delete(address`api/articleResources/${articleResourceGuid}`);
  }
}
