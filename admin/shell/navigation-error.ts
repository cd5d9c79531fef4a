import { inject } from '@angular/core';
import type { NavigationError } from '@angular/router';
import { NotificationService } from '@velko/core/notifications/notification.service';
import { UnsavedWorkService } from '@velko/core/panes/unsaved-work.service';
import { isMissingPart, leavesForNewerVersion } from '@velko/core/routing/newer-version';

/** After a release the code of pages that weren't opened yet is gone: the new version shows the page, unless work would be lost. */
export async function onNavigationError({ error, url }: NavigationError): Promise<void> {
  const [notifications, unsavedWork] = [inject(NotificationService), inject(UnsavedWorkService)];
  if (!isMissingPart(error) || unsavedWork.isLostSince([]) || !(await leavesForNewerVersion()))
    return notifications.toastrError(error);
  history.pushState(null, '', `#${url}`);
  location.reload();
}
