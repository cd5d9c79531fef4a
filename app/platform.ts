import type { EnvironmentProviders, Provider } from '@angular/core';

/** What a build adds for the device it runs on: nothing in a browser. The phone builds put a file of their own here. */
export const platform: (Provider | EnvironmentProviders)[] = [];
