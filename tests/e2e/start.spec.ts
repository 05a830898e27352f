import { spawn } from 'node:child_process';
import { expect } from '@playwright/test';
import { button } from './controls';
import { test } from './flow';
import { openWork } from './openWork';

// All other tests use the production build, where libraries skip their checks.
test('`npm start` serves the development build, in which a picture opens full screen', async ({
  page,
}) => {
  test.slow(); // the first build takes long on a busy machine
  const start = spawn('npm', ['start'], {
    stdio: ['ignore', 'pipe', 'inherit'],
    env: { ...process.env, EXPO_PUBLIC_PRODUCTION_SERVER_URL: '' }, // uses the local server
  });
  try {
    const appUrl = await new Promise<string>((resolve, reject) => {
      let output = '';
      start.on('exit', () => reject(new Error(`npm start has ended: ${output}`)));
      start.stdout.on('data', (text) => {
        output += text;
        const [, found] = /Lumo: +(\S+)/.exec(output) ?? [];
        if (found) resolve(found);
      });
    });
    await openWork(page, '长安食肆', appUrl);
    await page.getByRole('tab', { name: '角色' }).click();
    await button(page, /^薛三娘/).click();
    const portrait = button(page, '全屏查看薛三娘肖像');
    await portrait.click();
    await expect(portrait).not.toBeFocused(); // the open picture has taken the focus
    await page.keyboard.press('Escape');
    await expect(portrait).toBeFocused();
  } finally {
    start.kill();
  }
});
