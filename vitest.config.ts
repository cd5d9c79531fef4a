import { defineConfig } from 'vitest/config';

/** For both runners of unit tests: whoever waits for something has time for it, also on a busy machine, which decides nothing. */
export default defineConfig({
  test: { testTimeout: 60_000, retry: 1, expect: { poll: { timeout: 20_000 } } },
});
