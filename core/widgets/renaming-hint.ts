import { computed, type Signal } from '@angular/core';
import type { ReadonlyFieldState } from '@angular/forms/signals';

/** Widgets find a record by its name alone: whoever is about to change that is told what becomes of its pages. */
export const renamingHint = (
  stored: () => string | undefined,
  name: () => ReadonlyFieldState<string>,
): Signal<string | undefined> =>
  computed(() =>
    stored() && stored() !== name().value()
      ? 'record-field.component.ts.Pages that show this find it by its name. Choose it there again after the change.'
      : undefined,
  );
