import { computed } from '@angular/core';
import type { Reading } from './loaded';

/** Several readings as one: there once all are, failed when one of them has, and read anew together. */
export function readTogether(...parts: readonly Reading[]): Reading {
  return {
    isLoading: computed(() => parts.some((part) => part.isLoading())),
    hasFailed: computed(() => parts.some((part) => part.hasFailed())),
    reload: () => parts.forEach((part) => part.reload()),
  };
}
