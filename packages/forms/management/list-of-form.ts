import { computed } from '@angular/core';
import type { FramedList } from '@velko/core/lists/list-frame.component';
import type { Loaded } from '@velko/core/lists/loaded';

/** A list that is read once its form is there: what becomes of either is told in one place. */
export function listOfForm<L extends FramedList>(form: Loaded<unknown>, list: L): L {
  return {
    ...list,
    isLoading: computed(() => form.isLoading() || list.isLoading()),
    hasFailed: computed(() => form.hasFailed() || list.hasFailed()),
    reload: () => (form.hasFailed() ? form.reload() : list.reload()),
  };
}
