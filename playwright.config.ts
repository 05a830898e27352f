import { defineConfig } from '@playwright/test';
import { findChromium } from './scripts/chromium';

export default defineConfig({
  testDir: 'tests/e2e',
  fullyParallel: true,
  workers: '100%',
  // Generous, because only failures take this long, and the tests must also pass on a busy machine.
  timeout: 240_000,
  expect: { timeout: 40_000 },
  reporter: 'list',
  use: {
    baseURL: process.env.SERVER_ADDRESS,
    viewport: { width: 390, height: 844 },
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    hasTouch: true,
    launchOptions: { executablePath: findChromium() },
    screenshot: 'only-on-failure',
  },
  webServer: {
    command: 'tsx local-server/main.ts',
    env: { PORT: '0' }, // any free port
    wait: { stdout: /Local server: (?<server_address>\S+)/ }, // sets SERVER_ADDRESS
    timeout: 120_000,
  },
});
