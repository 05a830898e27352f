import { act, renderHook } from '@testing-library/react-native';
import { messageDrafts } from '@/features/conversation/messageDrafts';
import {
  getSessionMessages,
  setSessionMessages,
  useSessionMessages,
} from '@/features/conversation/sync/sessionMessages';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { fakeServer } from '@/platform/server/fakeServer';
import { useGlobalAuthStore } from '@/platform/session/useGlobalAuthStore';
import { forgetUser, runUserScopedResets } from '@/platform/session/userScopedStores';
import {
  type ContentItem,
  ContentItemType,
  getContentItems,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { message as toast } from '@/ui/overlays/toast/message';
import { useSkitActions } from './useSkitActions';

jest.mock('@/ui/hooks/useFocusedForeground', () => ({ useFocusedForeground: () => true }));

const say = (value: string): ContentItem => ({ type: ContentItemType.Text, value });
const section = (id: number, more: Partial<ChatMessage> = {}): ChatMessage => ({
  displayRole: 'to',
  content: MsgContentMaker.makeUserOrAgentByLLM({ contents: [say(`第${id}段`)] }),
  createdAt: id,
  messageIdFromDb: id,
  ...more,
});
const texts = () =>
  getSessionMessages('s').map(({ content }) => getContentItems(content)[0]?.value);

type Answer = ReturnType<Parameters<typeof fakeServer>[0]>;
let answers: Record<string, (body: { content: object }) => Answer>;
let requests: ReturnType<typeof fakeServer>;
const sent = () =>
  requests.filter(({ url }) => url === '/chat/sendMessage').map(({ data }) => JSON.parse(data));

const openStory = async () => {
  const { result } = await renderHook(() =>
    useSkitActions({
      sessionId: 's',
      toUserId: '2',
      messages: useSessionMessages('s'),
    }),
  );
  type Actions = typeof result.current;
  return {
    result,
    run: <Outcome>(move: (actions: Actions) => Promise<Outcome>) => act(() => move(result.current)),
    addReply: (id: number) => act(async () => setSessionMessages('s', (r) => [...r, section(id)])),
  };
};

const lose = () => ({ status: 504 });
const refuse = () => ({ success: false, error: '内容违规' });
const deliver = ({ content }: { content: object }) => ({
  data: { sessionId: 's', content, createdAt: 10 },
});

let toasts: string[];
beforeEach(() => {
  jest.useFakeTimers();
  runUserScopedResets();
  forgetUser();
  useGlobalAuthStore.getState().setAuth({ token: 't', user: { user_id: 1 } });
  useEnergyStore.setState({ energy_total: 5 });
  setSessionMessages('s', [section(1), section(2)]);
  toasts = [];
  for (const kind of ['error', 'info'] as const) {
    jest.spyOn(toast, kind).mockImplementation((...[text]) => void toasts.push(text));
  }
  answers = { '/chat/sendMessage': deliver, '/chat/getMessages': refuse };
  requests = fakeServer(({ url = '', data }) =>
    (answers[url] ?? refuse)(data ? JSON.parse(data) : {}),
  );
});

test('sends dialogue, directions and continuations as turns of their own type', async () => {
  const { run, addReply } = await openStory();
  expect(await run((story) => story.sendDialogue('你好'))).toBe(true);
  expect(await run((story) => story.sendDirection('太早了'))).toBe(false);
  await addReply(Date.now() + 1000);
  await run((story) => story.sendDirection('下雨'));
  await addReply(Date.now() + 2000);
  await run((story) => story.continueStory());
  const $extraParams = { output_length: 'standard' };
  const command = ContentItemType.UserCommand;
  expect(sent().map(({ content }) => content)).toMatchObject([
    { contents: [say('你好')], skit_input_type: 'dialogue', $extraParams },
    { contents: [{ type: command, value: '下雨' }], skit_input_type: 'direction' },
    { contents: [{ type: command, value: '[继续推进剧情]' }], skit_input_type: 'continue' },
  ]);
});

test('treats a message as sent once it is stored, even if the request is still running', async () => {
  const { run, addReply } = await openStory();
  const sending = new PromiseDefer<Awaited<Answer>>();
  answers['/chat/sendMessage'] = () => sending.promise;
  const onSent = jest.fn();
  await run(async (story) => void story.sendDialogue('你好').then(onSent));
  expect(onSent).not.toHaveBeenCalled();
  await act(async () =>
    setSessionMessages('s', (rows) => rows.map((row) => ({ messageIdFromDb: 3, ...row }))),
  );
  expect(onSent).toHaveBeenCalledWith(true);
  await addReply(Date.now() + 1000);
  answers['/chat/sendMessage'] = deliver;
  await run(async (story) => void story.sendDialogue('走吧'));
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(sent()).toHaveLength(2);
  await act(async () => sending.resolve(refuse()));
});

test.each([[null], [{}]])('keeps a message that was sent, if the response is %j', async (data) => {
  const { run } = await openStory();
  answers['/chat/sendMessage'] = () => ({ data });
  expect(await run((story) => story.sendDialogue('你好'))).toBe(true);
  expect(texts()).toEqual(['第1段', '第2段', '你好']);
});

test('shows a failed message only once, however often it is retried', async () => {
  const { run, result } = await openStory();
  answers['/chat/sendMessage'] = refuse;
  expect(await run((story) => story.sendDialogue('你好'))).toBe(false);
  expect(toasts).toEqual(['内容违规']);
  expect(result.current.sending).toBe(false);
  expect(await run((story) => story.sendDialogue('你好'))).toBe(false);
  expect(texts()).toEqual(['第1段', '第2段', '你好']);
  expect(new Set(sent().map(({ content }) => content.messageId)).size).toBe(1);

  // The server had received the message after all.
  await act(async () =>
    setSessionMessages('s', (rows) =>
      rows.map((row) => ({ messageIdFromDb: 3, ...row, sendError: undefined })),
    ),
  );
  expect(await run((story) => story.sendDialogue('你好'))).toBe(true);
  expect(sent()).toHaveLength(2);
  answers['/chat/sendMessage'] = deliver;
  await run((story) => story.sendDialogue('你好'));
  expect(texts()).toEqual(['第1段', '第2段', '你好', '你好']);
});

test('removes an old message only if the new turn can be sent', async () => {
  const { run } = await openStory();
  const contents: ContentItem[] = [{ type: ContentItemType.Narrator, value: '风起' }, say('走吧')];
  const old = section(3, {
    displayRole: 'from',
    content: MsgContentMaker.makeUserOrAgentByFront({ contents }),
  });
  const deleteOld = jest.fn(async () => false);
  useEnergyStore.setState({ energy_total: 0 });
  await run((story) => story.resendMessage(old, deleteOld));
  expect(deleteOld).not.toHaveBeenCalled();

  useEnergyStore.setState({ energy_total: 5 });
  toasts = [];
  expect(await run((story) => story.resendMessage(old, deleteOld))).toBe(false);
  expect(sent()).toEqual([]);
  expect(toasts).toEqual([]);

  deleteOld.mockResolvedValue(true);
  expect(await run((story) => story.resendMessage(old, deleteOld))).toBe(true);
  expect(sent()).toMatchObject([{ content: { contents: [say('走吧')] } }]);
  expect(sent()[0].content.messageId).not.toBe(old.content.messageId);
});

test.each<[string, Answer, Answer, string[], string[]]>([
  [
    'removes the message that the server names',
    { data: { deleted_message_id: 1 } },
    refuse(),
    ['第2段'],
    [],
  ],
  [
    'removes the last message if the server names an unknown one',
    { data: { deleted_message_id: 9 } },
    refuse(),
    ['第1段'],
    [],
  ],
  [
    'removes nothing if the server names no message',
    { data: {} },
    refuse(),
    ['第1段', '第2段'],
    [],
  ],
  [
    'removes the message after a lost response if the server no longer has it',
    lose(),
    { data: { items: [] } },
    ['第1段'],
    [],
  ],
  [
    'reports a failure if the server never received the request',
    lose(),
    { data: { items: [{ messageIdFromDb: 2, content: {} }] } },
    ['第1段', '第2段'],
    [expect.stringContaining('重说失败：服务暂时不可用')],
  ],
  [
    "reports a failure if the messages can't be loaded after a lost response",
    lose(),
    refuse(),
    ['第1段', '第2段'],
    ['重说失败：内容违规'],
  ],
  ['reports a refusal', refuse(), refuse(), ['第1段', '第2段'], ['重说失败：内容违规']],
  [
    'reports an empty response',
    { data: null },
    refuse(),
    ['第1段', '第2段'],
    ['重说失败：重说请求未返回结果'],
  ],
])('retelling %s', async (_, retellAnswer, page, left, expectedToasts) => {
  const { run, result } = await openStory();
  answers['/skits/retell'] = () => retellAnswer;
  answers['/chat/getMessages'] = () => page;
  await run(async (story) => {
    const retelling = story.retellStory();
    await jest.advanceTimersByTimeAsync(40_000);
    await retelling;
  });
  expect(texts()).toEqual(left);
  expect(toasts).toEqual(expectedToasts);
  expect(result.current.sending).toBe(expectedToasts.length === 0);
});

test('allows the same text again after a successful resend', async () => {
  const { run, addReply } = await openStory();
  answers['/chat/sendMessage'] = refuse;
  await run((story) => story.sendDialogue('你好'));
  answers['/chat/sendMessage'] = deliver;
  const [failed] = getSessionMessages('s').slice(-1);
  const deleteOld = async () => {
    setSessionMessages('s', (rows) => rows.filter((row) => row !== failed));
    return true;
  };
  await run(async (story) => failed && story.resendMessage(failed, deleteOld));
  await act(async () =>
    setSessionMessages('s', (rows) => rows.map((row) => ({ messageIdFromDb: 3, ...row }))),
  );
  await addReply(Date.now() + 1000);
  await run((story) => story.sendDialogue('你好'));
  expect(texts().filter((text) => text === '你好')).toHaveLength(2);
});

test.each([
  ['nothing else', ' 你好 ', ''],
  ['that message and new text', ' 你好 ', '天亮了'],
  ['another text', '你好吗', '你好吗'],
])('removes only the resent message from a composer that contains %s', async (_, typed, left) => {
  const { run } = await openStory();
  messageDrafts.write('s', { text: typed });
  answers['/chat/sendMessage'] = refuse;
  await run((story) => story.sendDialogue('你好'));
  const [failed] = getSessionMessages('s').slice(-1);
  const resend = () =>
    run(async (story) => failed && story.resendMessage(failed, async () => true));
  await resend();
  expect(messageDrafts.read('s').text).toBe(typed);
  answers['/chat/sendMessage'] = (body) => {
    if (left === '天亮了') messageDrafts.write('s', { text: typed + left }); // typed while sending
    return deliver(body);
  };
  await resend();
  expect(messageDrafts.read('s').text).toBe(left);
});

test.each([
  ['it took effect', [], ['第1段'], []],
  [
    'it had no effect',
    [{ messageIdFromDb: 2, content: {} }],
    ['第1段', '第2段'],
    [expect.any(String)],
  ],
])(
  'after a lost response, a retelling stays pending until the server shows that %s',
  async (_, items, left, expectedToasts) => {
    const { run, result } = await openStory();
    answers['/skits/retell'] = lose;
    answers['/chat/getMessages'] = lose;
    await run(async (story) => void story.retellStory());
    await act(() => jest.advanceTimersByTimeAsync(60_000));
    expect(result.current.sending).toBe(true);
    expect(toasts).toEqual([]);
    answers['/chat/getMessages'] = () => ({ data: { items } });
    await act(() => jest.advanceTimersByTimeAsync(10_000));
    expect([texts(), toasts]).toEqual([left, expectedToasts]);
    // An automatic retry could delete a newer message.
    expect(requests.filter(({ url }) => url === '/skits/retell')).toHaveLength(1);
  },
);

test("doesn't retell a story that has only its opening", async () => {
  setSessionMessages('s', [section(1)]);
  const { run } = await openStory();
  await run((story) => story.retellStory());
  expect(toasts).toEqual(['暂无可重说的内容']);
  expect(requests).toEqual([]);
});
