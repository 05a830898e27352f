import { expect, type Locator, type Page } from '@playwright/test';
import { SkitDraftHelper } from '@/shared/creation/skit/skit-draft';
import { button, field } from './controls';
import { createWork } from './creation';
import { test } from './flow';
import { openChat } from './openChat';
import { openWork } from './openWork';
import { createAccount, openSignedIn, post, signIn } from './signIn';

// biome-ignore lint/suspicious/noExplicitAny: the records are invalid on purpose
type Odd = any;

type Case = {
  /** The request whose response contains the malformed record. */
  url: string;
  corrupt: (data: Odd) => void;
  open: (page: Page) => Promise<unknown>;
  /** An element that the page must still show. */
  rest: (page: Page) => Locator;
};

const text = (value: unknown) => ({ type: 'text', value });
const corruptNewest = (change: (content: Odd) => void) => (data: Odd) => {
  const newest = data.items?.[0];
  if (newest) change(newest.content);
};

const workCard = (page: Page) => button(page, '查看 长安食肆');
const composer = (page: Page) => page.getByPlaceholder('输入消息');

const CASES: Record<string, Case> = {
  'a null row in the list of works': {
    url: '**/chat/getBlueprintAgentList*',
    corrupt: ({ items }) => items.splice(1, 0, null),
    open: (page) => page.goto('/discovery'),
    rest: workCard,
  },
  'a repeated row in the energy records': {
    url: '**/energy/getLogs*',
    corrupt: ({ items }) => items.push(items[0]),
    open: async (page) => {
      const { phone } = await createAccount(page);
      await openSignedIn(page, phone, '/energy-records');
    },
    rest: (page) => page.getByText('初始发放'),
  },
  'a chat without its other user': {
    url: '**/chat/getSessionInfo*',
    corrupt: (data) => Object.assign(data, { toUser: null }),
    open: (page) => openChat(page, '20011'),
    rest: composer,
  },
  'a post with null instead of its likers': {
    url: '**/confessions/getPublic*',
    corrupt: (data) => {
      for (const item of data.items ?? [data]) {
        Object.assign(item, { liker_avatars: null, liker_nicknames: null, vote_score: 3 });
      }
    },
    open: async (page) => {
      const { phone, token } = await createAccount(page);
      const body = { content: '下雨了', is_public: true };
      const { confession_id } = await post(page, token, '/confessions/create', body);
      await openSignedIn(page, phone, `/confession-detail?postId=${confession_id}`);
    },
    rest: (page) => page.getByText('下雨了'),
  },
  'a work without images and with a number as its introduction': {
    url: '**/chat/getBlueprintAgentList*',
    corrupt: ({ items: [first] }) =>
      Object.assign(first, { intro_images: undefined, introduction: 7 }),
    open: (page) => page.goto('/discovery'),
    rest: workCard,
  },
  'an announcement without text': {
    url: '**/announcements/getActiveList*',
    corrupt: (data) => {
      data.items = [{ announcement_id: '1', title: '公告' }];
    },
    open: (page) => page.goto('/discovery'),
    rest: workCard,
  },
  'a voice message without an address': {
    url: '**/chat/getMessages*',
    corrupt: corruptNewest((content) => content.contents.push({ type: 'audio', value: null })),
    open: (page) => openChat(page, '20011'),
    rest: composer,
  },
  'a message with a number instead of its choices': {
    url: '**/chat/getMessages*',
    corrupt: corruptNewest((content) => Object.assign(content, { dialogue_choices: 5 })),
    open: (page) => openChat(page, '20011'),
    rest: composer,
  },
  'a message with a null part': {
    url: '**/chat/getMessages*',
    corrupt: corruptNewest((content) => Object.assign(content, { contents: [null, text('在吗')] })),
    open: (page) => openChat(page, '20011'),
    rest: composer,
  },
  'a message with a text instead of its parts': {
    url: '**/chat/getMessages*',
    corrupt: corruptNewest((content) => Object.assign(content, { contents: '在吗' })),
    open: (page) => openChat(page, '20011'),
    rest: composer,
  },
  'a story with a null character': {
    url: '**/works/getOverview*',
    corrupt: ({ characters, prologue }) => {
      characters.unshift(null);
      prologue.contents.unshift(null);
    },
    open: async (page) => {
      await openWork(page, '长安食肆');
      for (const name of [/^角色/, '开场白']) await page.getByRole('tab', { name }).click();
    },
    rest: (page) => page.getByRole('heading', { name: '长安食肆' }),
  },
  'a commenter whose name is a number': {
    url: '**/works/comments/getList*',
    corrupt: ({ items: [first] }) => first && Object.assign(first, { nickname: 7, avatar_url: 7 }),
    open: async (page) => {
      await openWork(page, '长安食肆');
      await page.getByRole('tab', { name: /^评论/ }).click();
    },
    rest: (page) => page.getByRole('heading', { name: '长安食肆' }),
  },
  'a character whose name is an object': {
    url: '**/users/getById*',
    corrupt: (data) => Object.assign(data, { nickname: { first: '林' } }),
    open: async (page) => {
      const { phone } = await createAccount(page);
      await openSignedIn(page, phone, '/user-moments?userId=20023');
    },
    rest: (page) => button(page, '返回'),
  },
  'a story with null instead of its texts': {
    url: '**/creation/getDraft*',
    corrupt: ({ draft }) => {
      draft.prologue.contents = [{ type: 'text', value: null }];
      Object.assign(draft.profile, {
        idea: null,
        characters: [{ id: 'a', type: 'npc', card: null }],
        plot_chapters: [{ id: 'a', title: null }],
      });
    },
    open: async (page) => {
      const { phone, token } = await createAccount(page);
      const id = await createWork(page, token, SkitDraftHelper.createEmptyDraft());
      await openSignedIn(page, phone, `/skit-create-step2?workId=${id}`);
    },
    rest: (page) => field(page, '章节1标题'),
  },
  'an energy record without its type': {
    url: '**/energy/getLogs*',
    corrupt: ({ items: [first] }) => {
      if (first) for (const key of ['type', 'amount', 'created_at']) delete first[key];
    },
    open: async (page) => {
      await page.goto('/energy-records');
      await signIn(page);
    },
    rest: (page) => page.getByText('交易记录'),
  },
};

for (const [what, { url, corrupt, open, rest }] of Object.entries(CASES)) {
  test(`${what} does not affect the rest of the page`, async ({ page }) => {
    await page.route(url, async (route) => {
      const response = await route.fetch();
      const json = await response.json();
      corrupt(json.data);
      await route.fulfill({ response, json });
    });
    await open(page);
    for (const start of ['first', 'next']) {
      if (start === 'next') await page.reload();
      await expect(rest(page)).toBeVisible();
      await expect(page.getByText('糟糕！出错了')).toBeHidden();
    }
    await page.goto('/discovery');
    await button(page, '朋友圈').click();
    await page.unrouteAll({ behavior: 'ignoreErrors' });
  });
}
