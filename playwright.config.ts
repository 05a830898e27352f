import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium';

const PORT = Number(process.env.E2E_PORT ?? 9100);
/** Not "localhost", which can take seconds to resolve on machines without an IPv6 entry for it. */
const ADDRESS = `http://127.0.0.1:${PORT}`;

export default defineConfig({
  testDir: 'tests/e2e',
  fullyParallel: true,
  workers: '100%',
  // Generous, because only failures take this long, and the tests must also pass on a busy machine.
  timeout: 240_000,
  expect: { timeout: 40_000 },
  reporter: 'list',
  use: {
    baseURL: ADDRESS,
    viewport: { width: 390, height: 844 },
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    hasTouch: true,
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
  webServer: {
    command: 'tsx local-server/main.ts',
    env: { PORT: String(PORT) },
    url: ADDRESS,
    timeout: 120_000,
  },
});
