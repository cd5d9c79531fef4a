import { Injectable } from '@angular/core';
import type { ApiClient } from '@velko/core/api/api-client';
import { type ApiName, ApiService } from '@velko/core/api/api.service';

/** In the preview a member tries what visitors do: what its widgets' own clients send is a visitor's. */
@Injectable()
export class PreviewApi extends ApiService {
  override at(api: ApiName): ApiClient {
    return super.at(api).asVisitorFirst();
  }
}
