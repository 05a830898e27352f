import { expect, test } from '@playwright/test';

test('the app opens on the discovery tab', async ({ page }) => {
  await page.goto('/');
  await expect(page).toHaveURL(/\/discovery$/);
  await expect(page.getByText('暂无内容')).toBeVisible();
});
