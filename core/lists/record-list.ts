import { inject } from '@angular/core';
import { Router } from '@angular/router';
import type { PermissionRight } from '@velko/records/plugin';
import { areaRights } from '../applets/applet-area';
import { type TextKey, textKey } from '../translation/text-key';
import { DeletionService } from './deletion.service';
import type { FramedList } from './list-frame.component';
import { type WholeList, type WholeListOptions, wholeList } from './whole-list';

/** How a list makes and deletes its records. */
interface RecordActions<T> {
  /** The list's address, which "create" follows; none where records are made elsewhere. */
  readonly url?: () => string;
  /** The tab on which a new record begins. */
  readonly firstTab?: string;
  /** Asked before a record is deleted. */
  readonly question: TextKey;
  /** The toast afterwards. */
  readonly deleted: TextKey;
  readonly delete: (record: T) => Promise<unknown>;
  /** What else shows the record reads itself again. */
  readonly onDeleted?: (record: T) => unknown;
  /** The member's rights, where they aren't those on the plug-in around the list. */
  readonly can?: (right: PermissionRight) => boolean;
}
/** Its screen may offer the same elsewhere: `create` in a menu, say. */
type WithActions<L> = L & Required<Pick<FramedList, 'can' | 'create' | 'delete'>>;
interface RecordListOptions<T> extends WholeListOptions<T>, Omit<RecordActions<T>, 'delete'> {
  readonly includes?: string;
}
/** The records' client; `RecordClient` is one. */
interface RecordSource<K, T> {
  getAll(key: K, includes?: string): Promise<T[]>;
  delete(record: NoInfer<T>): Promise<unknown>;
}

/**
 * A whole list that makes and deletes its records itself, as far as the member may:
 * articles = recordList(this.shopGuid, inject(ArticleService), { by: 'name', url: …, question: …, deleted: … })
 * with <list-frame [of]="articles" …> and, for each, <list-item [record]="article" …>.
 */
export function recordList<K, T>(
  key: () => K | undefined,
  source: RecordSource<K, T>,
  options: RecordListOptions<T>,
): WithActions<WholeList<T>> {
  const list = wholeList<K, T>(key, (now) => source.getAll(now, options.includes), options);
  return withActions<T, WholeList<T>>(list, { ...options, delete: (record) => source.delete(record) });
}

/** Adds to any list what `recordList` can do. */
export function withActions<T, L extends FramedList>(list: L, actions: RecordActions<T>): WithActions<L> {
  const deletions = inject(DeletionService);
  const router = inject(Router);
  const { url, firstTab, question, deleted, onDeleted, can = areaRights() } = actions;
  return {
    ...list,
    can,
    create: () => url && router.navigateByUrl([url(), 'create', ...(firstTab ? [firstTab] : [])].join('/')),
    delete: async (record: T) => {
      const request = () => actions.delete(record);
      const texts = { question: textKey(question), success: textKey(deleted) };
      if (await deletions.delete({ ...texts, request, list })) onDeleted?.(record);
    },
  };
}
