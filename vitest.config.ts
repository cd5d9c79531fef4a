import { defineConfig } from 'vitest/config';

/** For both runners of unit tests: whoever waits for something has time for it, also on a busy machine. */
export default defineConfig({
  test: { testTimeout: 60_000, expect: { poll: { timeout: 20_000 } } },
});
