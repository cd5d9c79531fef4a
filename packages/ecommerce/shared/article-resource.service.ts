import { Injectable } from '@angular/core';
import { RecordClient } from '@velko/core/api/record-client';
import type { ArticleResource } from '@velko/records/booking';
import { ownKeysInPascalCase } from '@velko/records/key-case';

/** The client of the connections between articles and what is booked with them: `getAll` takes the guid of either. */
@Injectable({ providedIn: 'root' })
export class ArticleResourceService extends RecordClient<ArticleResource, 'articleResourceGuid'> {
  constructor() {
    super({
      api: 'ecommerce',
      path: 'api/articleResources',
      guid: 'articleResourceGuid',
      write: ownKeysInPascalCase,
    });
  }
}
