import { inject, Injectable } from '@angular/core';
import { address, query } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { Article } from '@velko/records/shop';

/** The client of what a shop sells. */
@Injectable({ providedIn: 'root' })
export class ArticleService {
  private readonly api = inject(ApiService).at('ecommerce');

  getArticles(shopGuid: string, includes?: string): Promise<Article[]> {
    return this.api.get(address`api/articles/${shopGuid}` + query({ includes }));
  }
  getArticle(articleGuid: string, includes?: string): Promise<Article> {
    return this.api.get(address`api/articles/details/${articleGuid}` + query({ includes }));
  }
  postArticle(article: object): Promise<Article> {
    return this.api.post('api/articles', ownKeysInPascalCase(article));
  }
  putArticle({ articleGuid, ...article }: Pick<Article, 'articleGuid'>): Promise<void> {
    return this.api.put(address`api/articles/${articleGuid}`, { ...ownKeysInPascalCase(article), articleGuid });
  }
  deleteArticle(articleGuid: string): Promise<void> {
    return this.api.delete(address`api/articles/${articleGuid}`);
  }
}
