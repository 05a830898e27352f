import { expect, type Page } from '@playwright/test';
import { listen } from '../../local-server/listen';
import { button, expectNeverVisible, stopClock } from './controls';
import { test as base, delayRequest } from './flow';

/** Uses its own server, because other flows publish works. */
const test = base.extend({
  // biome-ignore lint/correctness/noEmptyPattern: Playwright reads the fixture names from this pattern
  baseURL: async ({}, use) => use(await listen(0, process.env.WEB_FOLDER)),
});

const LIST = '**/api/chat/getBlueprintAgentList?*';

const cards = (page: Page) => page.getByRole('button', { name: /^查看 / });
const searchField = (page: Page) => page.getByPlaceholder('搜索名称或简介');

/** Scrolls past `count` works and returns their card names in order of appearance. */
async function scrollThrough(page: Page, count: number): Promise<string[]> {
  const seen = new Set<string>();
  await cards(page).first().waitFor();
  await page.mouse.move(195, 600);
  // Scrolls a few steps further to detect surplus works.
  for (let surplusSteps = 0; surplusSteps < 5; ) {
    const names = await cards(page).evaluateAll((all) =>
      all.map((card) => card.getAttribute('aria-label') ?? ''),
    );
    expect(new Set(names).size, '一部作品出现了两次').toBe(names.length);
    for (const name of names) seen.add(name);
    if (seen.size >= count) surplusSteps += 1;
    await page.mouse.wheel(0, 700);
    await page.waitForTimeout(50);
  }
  return [...seen];
}

/** Returns the card names of all works on the server, read as a single page. */
async function readWorks(page: Page, sort: string): Promise<string[]> {
  const params = { sort, limit: 1000 };
  const response = await page.request.get('/api/chat/getBlueprintAgentList', { params });
  const { items } = (await response.json()).data;
  return items.map(({ nickname }: { nickname: string }) => `查看 ${nickname}`);
}

test('a list, profile, work or comments that fail to load can be reloaded', async ({ page }) => {
  const refusal = { success: false, error: '服务器忙' };
  for (const [url, address, shown] of [
    [LIST, '/', cards(page).first()],
    [/getBlueprintAgentList|getAgentTagList/, '/', button(page, '#治愈')],
    ['**/api/users/getById?*', '/user-profile?userId=20023', button(page, '添加到通讯录')],
    ['**/api/works/getOverview?*', '/work-overview?userId=20023', page.getByRole('heading')],
    [
      '**/works/comments/getList?*',
      '/work-overview?userId=20023&tab=comments',
      button(page, '回复').first(),
    ],
  ] as const) {
    await page.route(url, (route) => route.fulfill({ status: 500, json: refusal }));
    await page.goto(address);
    await expect(page.getByText('加载失败', { exact: true })).toBeVisible();
    await expect(shown).toBeHidden();
    await page.unroute(url);
    await button(page, '重新加载').click();
    await expect(shown).toBeVisible();
  }
});

test('works and tags that have failed to load appear when the user returns', async ({ page }) => {
  const lists = [
    [LIST, cards(page).first()],
    ['**/api/chat/getAgentTagList', button(page, '#治愈')],
  ] as const;
  for (const [url] of lists) await page.route(url, (route) => route.abort());
  await page.goto('/');
  await expect(page.getByText('加载失败', { exact: true })).toBeVisible();
  for (const [url, shown] of lists) {
    await page.unroute(url);
    await button(page, '朋友圈').click();
    await expect(page).toHaveURL('/user-moments');
    await page.goBack();
    await expect(shown).toBeVisible();
  }
});

test('each sort order lists every work exactly once', async ({ page }) => {
  await page.goto('/');
  for (const [label, sort] of [
    ['推荐', 'recommend'],
    ['最新', 'new'],
    ['最热', 'hot'],
  ] as const) {
    await button(page, label).click();
    const works = await readWorks(page, sort);
    expect(works.length).toBeGreaterThan(30);
    expect(await scrollThrough(page, works.length), label).toEqual(works);
    await page.mouse.wheel(0, -100_000);
  }
  await cards(page).first().dblclick();
  await expect(page).toHaveURL(/\/work-overview\?userId=/);
  await page.goBack();
  await expect(page).toHaveURL(/\/discovery$/);

  await button(page, '展开标签').click();
  await button(page, '收起标签').waitFor();
  await stopClock(page);
  await button(page, '收起标签').click();
  await page.mouse.move(195, 700);
  await page.mouse.wheel(0, 1000); // works at once
  await expect(cards(page).first()).not.toBeInViewport();
});

test('a stale response does not change the results of a newer search', async ({ page }) => {
  const releaseNextPage = await delayRequest(page, /getBlueprintAgentList\?.*cursor=/);
  const lateRequest = page.waitForRequest(/cursor=/);
  await page.goto('/');
  const name = (await cards(page).nth(1).getAttribute('aria-label')) ?? '';
  await page.mouse.move(195, 600);
  await page.mouse.wheel(0, 1500);
  await lateRequest;
  await page.mouse.wheel(0, -1500);

  await searchField(page).fill(` ${name.replace('查看 ', '')} `);
  await searchField(page).press('Enter');
  await expect(cards(page)).toHaveCount(1);
  await releaseNextPage();
  await expectNeverVisible(cards(page).nth(1));

  await searchField(page).fill('查无此作');
  await button(page, '搜索').click();
  await expect(page.getByText('没有找到相关内容')).toBeVisible();
  await button(page, '最新').click();
  await expect(searchField(page)).toHaveValue('查无此作');
  await button(page, '创建剧本').click();
  await expect(page.getByText('您需要登录后才能继续')).toBeVisible();
  await expect(page).toHaveURL('/phone-login');
  await page.goBack();
  await button(page, '清除搜索内容').click();
  await expect(cards(page)).not.toHaveCount(0);
});

test('loaded works stay when the next page fails to load, and a refresh loads all works', async ({
  page,
}) => {
  let requests = 0;
  await page.route(LIST, async (route) => {
    requests += 1;
    if (requests !== 3) return route.continue();
    await route.fulfill({ json: { success: false, error: '服务器开小差了' } });
  });
  await page.goto('/');
  const works = await readWorks(page, 'recommend');
  const shown = await scrollThrough(page, 15);
  expect(shown).toEqual(works.slice(0, shown.length));
  await expect(page.getByText('加载发现列表失败: 服务器开小差了')).toBeVisible();

  await page.mouse.wheel(0, -100_000);
  await button(page, '全部').click();
  expect(await scrollThrough(page, works.length)).toEqual(works);
});
