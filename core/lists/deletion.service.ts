import { inject, Injectable } from '@angular/core';
import { untilGone } from '../api/until-gone';
import { DialogService } from '../dialogs/dialog.service';
import { NotificationService } from '../notifications/notification.service';
import type { Loaded } from './loaded';

interface Deletion {
  /** What is asked first: a translation key. Without one the record goes at once. */
  readonly question?: string;
  /** The toast when it is done. */
  readonly success: string;
  readonly request: () => Promise<unknown>;
  /** Held the record, and is read again. */
  readonly list?: Pick<Loaded<unknown>, 'reload'>;
}

/** Deletes a record as all lists do: asks, sends, tells how it went. */
@Injectable({ providedIn: 'root' })
export class DeletionService {
  private readonly dialogs = inject(DialogService);
  private readonly notifications = inject(NotificationService);

  /** True once the record is gone. */
  async delete({ question, success, request, list }: Deletion): Promise<boolean> {
    if (question && !(await this.dialogs.confirmDelete(question))) return false;
    const isGone = await this.notifications.report(untilGone(request()), success);
    if (isGone) list?.reload();
    return isGone;
  }
}
