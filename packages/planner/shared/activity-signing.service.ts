import { inject, Injectable } from '@angular/core';
import { address } from '@velko/core/api/address';
import { ApiService } from '@velko/core/api/api.service';
import { inPascalCase } from '@velko/records/key-case';
import type { ActivitySigning } from '@velko/records/planner';

/** The client of the steps in an activity's history. A new one changes the activity as well. */
@Injectable({ providedIn: 'root' })
export class ActivitySigningService {
  private readonly api = inject(ApiService).at('planner');

  getActivitySignings(activityGuid: string): Promise<ActivitySigning[]> {
    return this.api.get(address`api/activitysignings/${activityGuid}`);
  }
  postActivitySigning(signing: Partial<ActivitySigning>): Promise<ActivitySigning> {
    return this.api.post('api/activitysignings', inPascalCase(signing));
  }
}
