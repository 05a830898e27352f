import { env } from '@/platform/env/env';
import { sharedConfig } from '@/shared/config/settings';
import { setupInternalReport, setupSentryReport } from './sinks';
import { track } from './track';

export function initDataTracker(): void {
  track(
    {
      appId: sharedConfig.appId,
      debug: env.IS_DEV ? 'on' : 'off',
      sinks: { internal: true, sentry: false },
    },
    { report: [setupInternalReport(), setupSentryReport()] },
  );
}
