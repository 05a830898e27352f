import { expect, type Page } from '@playwright/test';
import { button, field } from './controls';
import { get, post } from './creation';
import { planFault, test } from './flow';
import { createAccount, signIn } from './signIn';

type Person = Awaited<ReturnType<typeof createAccount>>;

type Case = {
  /** The request whose answer gets lost. */
  path: string;
  /** Opens the page, with an older entry of the same text on the server, and fills in what is sent. */
  prepare: (page: Page, me: Person) => Promise<void>;
  press: (page: Page) => Promise<void>;
  /** What the page says once it is there. */
  expectDone: (page: Page) => Promise<void>;
  /** As the server's list has it. */
  count: (page: Page, me: Person) => Promise<number>;
};

const CASES: Record<string, Case> = {
  'a post': {
    path: '/confessions/create',
    prepare: async (page, { phone, token }) => {
      await post(page, token, '/users/updateEulaAgreement', {});
      await post(page, token, '/confessions/create', { content: '今天的云很好看' });
      await page.goto('/confess');
      await signIn(page, phone);
      await field(page, /./).fill('今天的云很好看');
    },
    press: (page) => button(page, '发表').click(),
    expectDone: (page) => expect(page).toHaveURL(/confessId=/),
    count: async (page, { token }) =>
      (await get(page, token, '/confessions/getListByUserId')).items.length,
  },
};

for (const [what, { path, prepare, press, expectDone, count }] of Object.entries(CASES)) {
  test(`${what} whose answer gets lost is there once, and the page says so`, async ({ page }) => {
    const me = await createAccount(page);
    await prepare(page, me);
    const before = await count(page, me);
    await planFault(page, { path, dropAnswer: true });
    await press(page);
    await expectDone(page);
    expect(await count(page, me)).toBe(before + 1);
  });
}
