import { type Browser, expect, type Page } from '@playwright/test';
import { createRandomPicker } from '../createRandomPicker';
import { button } from './controls';
import { planFault, test } from './flow';
import { openChat } from './openChat';
import { createAccount, signIn } from './signIn';

/**
 * Runs with the same seed are similar, but not identical, because their timing differs. For more
 * and longer runs: `STEPS=60 npx playwright test poor-connection --repeat-each 20`. Each repetition
 * uses the next seed.
 */
const FIRST_SEED = Number(process.env.SEED ?? 5);
const STEPS = Number(process.env.STEPS ?? 10);

/** Tall enough to render all rows at once. */
const TALL_SCREEN = { width: 390, height: 9000 };
const ACTIONS = 'say say say say say delete recall delete recall reload signOut'.split(' ');
const PATHS = ['sendMessage', 'sendMessage', 'getMessages', 'deleteMessage', 'recallMessage'];

class Person {
  readonly deleted = new Set<string>();
  readonly recalled = new Set<string>();
  readonly said: string[] = [];

  private constructor(
    private readonly page: Page,
    private readonly phone: string,
    private readonly address: string,
  ) {}

  static async enterChat(browser: Browser, phone: string, peerId: string): Promise<Person> {
    const page = await browser.newPage({ viewport: TALL_SCREEN });
    await openChat(page, peerId, phone);
    return new Person(page, phone, page.url());
  }

  read(): Promise<string[]> {
    return this.page
      .getByTestId('chat-list')
      .getByText(/^[甲乙]\d+$/)
      .allTextContents();
  }

  readFailed(): Promise<string[]> {
    return button(this.page, '发送失败').evaluateAll((marks) =>
      marks.map((mark) => {
        let row: Element | null = mark;
        while (row && !/[甲乙]\d/.test(row.textContent ?? '')) row = row.parentElement;
        return /[甲乙]\d+/.exec(row?.textContent ?? '')?.[0] ?? '';
      }),
    );
  }

  async say(text: string): Promise<void> {
    this.said.push(text);
    await this.page.getByPlaceholder('输入消息').fill(text);
    await button(this.page, '发送消息').click();
  }

  /** Chooses an option in a message's menu. Returns whether the menu offered it. */
  async choose(text: string, option: string | RegExp): Promise<boolean> {
    const shortTimeout = { timeout: 5000 };
    const cancel = button(this.page, '取消');
    try {
      await this.page.getByText(text, { exact: true }).click({ ...shortTimeout, delay: 600 });
      await cancel.waitFor(shortTimeout);
    } catch {
      return false;
    }
    const choice = button(this.page, option);
    const isOffered = await choice.isVisible();
    try {
      await (isOffered ? choice : cancel).click(shortTimeout);
    } catch {
      // The message changed while the menu was open, or the click worked despite the error.
      if (await cancel.isVisible()) await cancel.click(shortTimeout).catch(() => {});
    }
    return isOffered;
  }

  /**
   * Reloads the page and waits for the server's messages. Before they arrive, the page shows only
   * unsent messages.
   */
  async reload(): Promise<void> {
    await this.page.goto(this.address, { waitUntil: 'commit' });
    const loaded = this.page.waitForResponse('**/chat/getMessages*');
    await this.signInAgain();
    await loaded;
  }

  async signOut(): Promise<void> {
    await this.page.goto('/account-setting');
    await button(this.page, '退出登录').click();
    await this.page.waitForURL('/discovery');
    await this.reload();
  }

  /** Signs in again if the page asks for it. */
  async signInAgain(): Promise<void> {
    const otherNumber = button(this.page, '用其他号码登录');
    const input = this.page.getByPlaceholder('输入消息');
    await otherNumber.or(input).first().waitFor();
    if (await input.isVisible()) return;
    await otherNumber.click();
    await signIn(this.page, this.phone);
    await input.waitFor();
  }

  async settle(): Promise<void> {
    await expect(this.page.getByRole('progressbar')).toHaveCount(0);
  }

  async resendFailed(): Promise<void> {
    await expect(async () => {
      for (const text of await this.readFailed()) await this.choose(text, '重新发送');
      await this.settle();
      expect(await this.readFailed()).toEqual([]);
    }).toPass();
  }

  async loadAll(): Promise<void> {
    const more = button(this.page, '加载更早消息');
    while (await more.isVisible()) await more.click({ timeout: 1000 }).catch(() => {});
  }
}

test('two users on a poor connection end up with the same messages', async ({ browser, request }, {
  repeatEachIndex,
}) => {
  test.setTimeout(test.info().timeout + STEPS * 5000);
  const seed = FIRST_SEED + repeatEachIndex;
  const pick = createRandomPicker(seed);
  const [first, second] = [await createAccount({ request }), await createAccount({ request })];
  const people = [
    await Person.enterChat(browser, first.phone, second.userId),
    await Person.enterChat(browser, second.phone, first.userId),
  ] as const;

  const log: string[] = [];
  for (let step = 1; step <= STEPS; step++) {
    const path = `/chat/${pick(PATHS)}`;
    const fault = pick([{ status: 500 }, { loseResponse: true }, { delayMs: 1500 }, {}]);
    await planFault({ request }, { path, ...fault });

    const person = pick(people);
    const name = person === people[0] ? '甲' : '乙';
    await person.signInAgain();
    const own = (await person.read()).filter((text) => text.startsWith(name));
    const chosen = pick(ACTIONS);
    const action = own.length === 0 && /delete|recall/.test(chosen) ? 'say' : chosen;
    const text = action === 'say' ? `${name}${step}` : pick(own);
    const startedAt = Date.now();
    if (action === 'say') await person.say(text);
    else if (action === 'reload') await person.reload();
    else if (action === 'signOut') await person.signOut();
    else if (action === 'delete') {
      if (await person.choose(text, /^删除本轮消息/)) person.deleted.add(text);
    } else if (await person.choose(text, '撤回')) person.recalled.add(text);
    log.push(
      `${name} ${action} ${text} ${path} ${JSON.stringify(fault)} ${Date.now() - startedAt}`,
    );
  }
  if (process.env.LOG) console.log(log.join('\n'));
  await test.info().attach(`seed ${seed}`, { body: log.join('\n') });

  await request.delete('/control/faults');
  for (const person of people) {
    await person.settle();
    await person.resendFailed();
  }
  const shownBeforeReload: string[][] = [];
  for (const person of people) {
    await person.loadAll();
    shownBeforeReload.push(await person.read());
    await person.reload();
    await person.loadAll();
  }
  const deleted = new Set(people.flatMap((person) => [...person.deleted]));
  const kept = people.flatMap((person) =>
    person.said.filter((text) => !deleted.has(text) && !person.recalled.has(text)),
  );
  await expect(async () => {
    const shown = await Promise.all(people.map((person) => person.read()));
    const reappeared = people.flatMap((person, index) =>
      shown[index]?.filter(
        (text) => person.deleted.has(text) && !shownBeforeReload[index]?.includes(text),
      ),
    );
    expect(reappeared).toEqual([]);
    const [one = [], other = []] = shown;
    const isNotDeleted = (text: string) => !deleted.has(text);
    expect(one.filter(isNotDeleted)).toEqual(other.filter(isNotDeleted));
    expect(new Set(one).size).toBe(one.length);
    expect(one).toEqual(expect.arrayContaining(kept));
  }).toPass({ timeout: 40_000 });
});
