import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import { ownKeysInPascalCase } from '@velko/records/key-case';
import type { Article } from '@velko/records/shop';

/** The client of what a shop sells. */
@Injectable({ providedIn: 'root' })
export class ArticleService extends RecordClient<Article, 'articleGuid'> {
  constructor() {
    super({ api: 'ecommerce', path: 'api/articles', guid: 'articleGuid', write: ownKeysInPascalCase });
  }
}
