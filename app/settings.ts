// The local services. `settings.live.ts` takes this file's place in a real build.
import { localSettings } from './local-settings';

export const { environment, appConfig } = localSettings(Number(location.port));
