import { createChangeCursor } from '@/shared/chat/createChangeCursor';
import {
  type ChatMessageContent,
  ContentItemType,
  getContentItems,
  isRecalledMessage,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import {
  appendNewMessages,
  type ChatMessage,
  type MessageLoadOpts,
  toChatMessage,
} from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';
import { callServer } from './callServer';
import { createServer } from './server';
import { createWorld } from './world';

const world = createWorld();
const server = createServer({ world });

const request = <T>(path: string, token?: string, body?: object) =>
  callServer<T>(server, { path, token, body });

/** A client that stores a chat's messages as the app does. */
class Phone {
  messages: ChatMessage[] = [];
  private cursor = createChangeCursor([]);
  sessionId = '';

  constructor(
    readonly userId: string,
    private readonly token: string,
  ) {}

  call<T>(path: string, body?: object): Promise<T> {
    return request(`/api${path}`, this.token, body);
  }

  async open(userId: string | undefined): Promise<void> {
    Object.assign(this, await this.call('/chat/addFriend', { userId }), { messages: [] });
  }

  async load(opts: MessageLoadOpts) {
    const query = Object.entries({ ...opts, sessionId: this.sessionId });
    const page = await this.call<ChatMessagesPage>(
      `/chat/getMessages?${query.map((pair) => pair.join('=')).join('&')}`,
    );
    const items = page.items ?? [];
    const rows = items.map((item) => toChatMessage(item, this.userId));
    if (opts.direction === 'historyCursor') rows.reverse();
    this.messages = appendNewMessages(this.messages, rows);
    return { ...page, items };
  }

  /**
   * Polls three times, because recent changes are requested again only after a poll that finds
   * nothing. Returns the new messages together with the other fields of the last response.
   */
  async poll() {
    const known = new Set(this.messages.map(({ content }) => content.messageId));
    let page: ChatMessagesPage = {};
    for (let turn = 0; turn < 3; turn++) {
      for (let isMoreWaiting = true; isMoreWaiting; ) {
        const { after } = this.cursor;
        const { items, ...rest } = await this.load({
          direction: 'newMessageCursor',
          newMessageCursor: after,
        });
        page = rest;
        isMoreWaiting = this.cursor.recordPage(items);
      }
    }
    return { ...page, items: this.messages.filter((row) => !known.has(row.content.messageId)) };
  }

  say(value: string, content = writeText(value)) {
    return this.call('/chat/sendMessage', { sessionId: this.sessionId, content });
  }
}

function writeText(value: string): ChatMessageContent {
  return MsgContentMaker.makeUserOrAgentByFront({
    contents: [{ type: ContentItemType.Text, value }],
  });
}

function readText({ content }: ChatMessage): unknown {
  if (isRecalledMessage(content)) return '(recalled)';
  return getContentItems(content)[0]?.value;
}

function signIn(index: number): Phone {
  const account = world.users.accounts[index];
  if (!account) throw new Error('there is no account');
  return new Phone(account.user.user_id, world.users.startSession(account).token);
}

test('paging through the history returns every message', async () => {
  const phone = signIn(0);
  await phone.open(world.works.findByKey('tuan-zi')?.userId);
  await request('/control/fill', '', { sessionId: phone.sessionId, count: 34 });
  await request('/control/pages', '', { sessionId: phone.sessionId, size: 5 });
  expect((await phone.load({ direction: 'historyCursor' })).items).toHaveLength(5);
  for (let loadedCount = 0; loadedCount < phone.messages.length; ) {
    loadedCount = phone.messages.length;
    // Includes the time of the oldest loaded message, because more messages may have the same time.
    const historyCursor = String(Number(phone.messages[0]?.createdAt) + 1);
    await phone.load({ direction: 'historyCursor', historyCursor });
  }
  expect(phone.messages).toHaveLength(35);
  const times = new Set(phone.messages.map((row) => row.createdAt));
  expect(times.size).toBeLessThan(35);
  expect((await phone.poll()).items).toEqual([]);
});

test('two users see the same messages in their chat, each exactly once', async () => {
  const [one, other] = [signIn(0), signIn(1)];
  await one.open(other.userId);
  await other.open(one.userId);
  await one.say('在吗');
  for (const phone of [one, other]) await phone.poll();

  const resentContent = writeText('1');
  for (let time = 0; time < 2; time++) await one.say('1', resentContent);
  for (let number = 2; number <= 12; number++) await one.say(String(number));
  await one.call('/chat/wake', { sessionId: one.sessionId, toUserId: other.userId });
  const recallPath = `/chat/recallMessage?messageIdFromDb=${one.messages[0]?.messageIdFromDb}`;
  await expect(other.call(recallPath, {})).rejects.toThrow('只能撤回自己');
  await one.call(recallPath, {});

  for (const phone of [one, other]) await phone.poll();
  const numbers = Array.from({ length: 12 }, (_, index) => String(index + 1));
  expect(other.messages.map(readText)).toEqual(['(recalled)', ...numbers, '林小满拍了拍周远']);
  expect(one.messages.map(readText)).toEqual(other.messages.map(readText));
});

test.each([
  null,
  { contents: [null] },
  { contents: '在吗' },
  { contents: [{ type: 'audio', value: null }] },
  { contents: [{ type: 'constructor', value: '' }] },
  { contents: [{ type: 'transfer', value: { amount: null } }] },
  { contents: [{ type: 'location', value: {} }] },
  { dialogue_choices: '好' },
  { messageId: 7 },
])('refuses a malformed message and keeps listing the chat: %j', async (changes) => {
  const [one, other] = [signIn(0), signIn(1)];
  await one.open(other.userId);
  const content = changes && { ...writeText('在吗'), ...changes };
  await expect(one.call('/chat/sendMessage', { ...one, content })).rejects.toThrow('消息内容无效');
  for (const phone of [one, other]) {
    const { items } = await phone.call<{ items: object[] }>('/chat/getSessionList');
    expect(items).toContainEqual(expect.objectContaining({ sessionId: one.sessionId }));
  }
});

test.each(['chat/deleteSession', 'users/deleteFriend'])(
  '%s removes the chat only for the user who calls it, and only until the next message',
  async (path) => {
    const [one, other] = [signIn(0), signIn(1)];
    await one.open(other.userId);
    await other.open(one.userId);
    await other.say('在吗');
    const isListed = async () => {
      const { items } = await one.call<{ items: { sessionId: string }[] }>('/chat/getSessionList');
      return items.some(({ sessionId }) => sessionId === one.sessionId);
    };
    await one.call(`/${path}?sessionId=${one.sessionId}`, { userId: other.userId });
    expect(await isListed()).toBe(false);
    await other.say('还在吗');
    expect(await isListed()).toBe(true);
    for (const phone of [one, other]) await phone.poll();
    expect(one.messages.map(readText)).toEqual(['还在吗']);
    expect(other.messages.map(readText).slice(-2)).toEqual(['在吗', '还在吗']);
  },
);

test('a character replies only if the user has energy, and answers pending messages after a top-up', async () => {
  const phone = signIn(1);
  const setEnergy = (energy: number) =>
    request('/control/energy', '', { phone: '13800000002', energy });
  await phone.open(world.works.findByKey('han-shifu')?.userId);
  await setEnergy(1);
  await phone.say('你好');
  expect(await phone.poll()).toMatchObject({ realtime_status: 'typing', intimacy_score: 0 });
  await request('/control/finish', '', {});
  expect(await phone.poll()).toMatchObject({
    items: [{ content: { dialogue_choices: expect.any(Array) } }],
    realtime_status: null,
    intimacy_score: 20,
    balances: { energy_total: 0 },
    insufficientAiEnergy: false,
  });

  await phone.say('我还没说完');
  await phone.poll();
  expect(await phone.poll()).toMatchObject({ items: [], insufficientAiEnergy: true });
  await setEnergy(50);
  expect(await phone.poll()).toMatchObject({ insufficientAiEnergy: false });
  await request('/control/finish', '', {});
  expect((await phone.poll()).items).toHaveLength(1);
});

test('only the question whether the user is in danger suggests answers to it', async () => {
  const phone = signIn(0);
  await phone.open(world.works.findByKey('tuan-zi')?.userId);
  const suggested: object[] = [];
  for (const text of ['几个同学天天放学堵我', '外面下雨了', '晚安']) {
    await phone.say(text);
    await request('/control/finish', '', {});
    suggested.push((await phone.poll()).items);
    const { sessionId } = phone;
    suggested.push(await phone.call('/chat/generateQuickOptions', { sessionId }));
  }
  const hasAnswers = suggested.map((each) => JSON.stringify(each).includes('没有，放心吧'));
  expect(hasAnswers).toEqual([true, false, false, false, true, false]);
  expect(JSON.stringify(suggested)).not.toMatch(/笑话|表情|可爱/);
});
