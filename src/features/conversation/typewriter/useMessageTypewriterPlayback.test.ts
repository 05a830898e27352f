import { act, renderHook } from '@testing-library/react-native';
import { type ContentItem, ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { useTourStore } from '@/ui/overlays/tour/useTourStore';
import { useMessageTypewriterPlayback } from './useMessageTypewriterPlayback';
import { beginVideoFullscreenSession, endVideoFullscreenSession } from './videoSession';

const mockForegroundListeners = new Set<(isForeground: boolean) => void>();
jest.mock('@/platform/device/foreground', () => ({
  onForegroundChange: (listener: (isForeground: boolean) => void) => {
    mockForegroundListeners.add(listener);
    return () => mockForegroundListeners.delete(listener);
  },
}));
function setForeground(isForeground: boolean): void {
  for (const listener of mockForegroundListeners) listener(isForeground);
}
let mockIsMotionReduced = false;
jest.mock('@/platform/device/reduceMotion', () => ({ useReduceMotion: () => mockIsMotionReduced }));
afterEach(() => {
  mockIsMotionReduced = false;
});

const text: ContentItem = { type: ContentItemType.Text, value: '你好' };
const narration: ContentItem = { type: ContentItemType.Narrator, value: '她抬起头。' };
const image: ContentItem = { type: ContentItemType.Image, value: 'a.png' };

let clock = 0;
function message(displayRole: 'from' | 'to', ...contents: ContentItem[]): ChatMessage {
  clock += 1;
  const content = MsgContentMaker.makeUserOrAgentByFront({ contents });
  return { displayRole, content, createdAt: clock };
}
const reply = (...contents: ContentItem[]) => message('to', ...contents);

type Input = Parameters<typeof useMessageTypewriterPlayback>[0];

async function play(initial: Partial<Input> & { messages: ChatMessage[] }) {
  let input: Input = { sessionId: 's', ...initial };
  const { result, rerender } = await renderHook(useMessageTypewriterPlayback, {
    initialProps: input,
  });
  const present = (message: ChatMessage, index: number) =>
    result.current.getContentPresentation(message, index);
  return {
    update: async (change: Partial<Input>) => {
      input = { ...input, ...change };
      await rerender(input);
    },
    act: (call: (playback: typeof result.current) => void) => act(async () => call(result.current)),
    /** Returns the states of a message's items. */
    show: (message: ChatMessage) => {
      const { content } = message;
      const items = 'contents' in content ? (content.contents ?? []) : [];
      return items.map((_, index) => present(message, index).state).join(' ');
    },
    /** Finishes typing the item if it is the active one. */
    finish: (message: ChatMessage, index: number) =>
      act(async () => {
        const presentation = present(message, index);
        if (presentation.state === 'typing') presentation.playback.onComplete?.();
      }),
  };
}

test('types a new reply item by item before the next one starts', async () => {
  const old = reply(image);
  const blank: ContentItem = { type: ContentItemType.Text, value: ' ' };
  const first = reply(text, image, narration, blank);
  const second = reply(text);
  const list = await play({ messages: [old] });
  expect(list.show(old)).toBe('complete');

  await list.update({ messages: [old, first, second] });
  expect(list.show(first)).toBe('typing hidden hidden hidden');
  expect(list.show(second)).toBe('hidden');
  await list.finish(first, 0);
  expect(list.show(first)).toBe('complete complete typing hidden');
  await list.finish(first, 2);
  expect(list.show(first)).toBe('complete complete complete complete');
  expect(list.show(second)).toBe('typing');
  await list.finish(second, 0);
  expect(list.show(second)).toBe('complete');
});

test.each([
  ['the last text of the latest reply', [text, narration], null, 'complete typing'],
  ['nothing if the latest reply ends with an image', [text, image], null, 'complete complete'],
  ['the whole opening of a new story', [narration, image, text], 0, 'typing hidden hidden'],
  ["nothing if the latest reply isn't the opening", [narration, text], -1, 'complete complete'],
])('when a list opens, types %s', async (_, contents, firstMessageOffset, expected) => {
  const latest = reply(...contents);
  const firstMessageAt =
    firstMessageOffset === null ? null : (latest.createdAt ?? 0) + firstMessageOffset;
  const list = await play({ messages: [reply(text), latest], firstMessageAt });
  expect(list.show(latest)).toBe(expected);
});

test('types nothing until an open tour is closed', async () => {
  const opening = reply(narration, text);
  useTourStore.setState({ tour: { id: 'test', steps: [] } });
  const list = await play({ messages: [opening], firstMessageAt: opening.createdAt });
  expect(list.show(opening)).toBe('hidden hidden');
  await list.act(() => useTourStore.setState({ tour: null }));
  expect(list.show(opening)).toBe('typing hidden');
});

test('types only the new reply if the user has answered the previous one', async () => {
  const [answered, answer, next] = [reply(text), message('from', text), reply(text)];
  const list = await play({ messages: [answered, answer] });
  await list.update({ messages: [answered, answer, next] });
  expect([answered, next].map(list.show)).toEqual(['complete', 'typing']);
});

test('never types older messages, even if a covered list receives them late', async () => {
  const [oldest, older, newest] = [reply(text), reply(text), reply(image)];
  const list = await play({ messages: [newest] });
  await list.update({ messages: [older, newest], isLoadingMoreHistory: true });
  await list.update({ isLoadingMoreHistory: false });
  await list.update({ messages: [oldest, older, newest] });
  expect([oldest, older].map(list.show)).toEqual(['complete', 'complete']);
});

test('shows all texts in full as soon as typing is interrupted', async () => {
  const start = reply(image);
  const [first, second] = [reply(text), reply(text, text)];
  const recalled = { ...first, content: { ...first.content, contents: [], recalled_at: 1 } };
  const interruptions: ((list: Awaited<ReturnType<typeof play>>) => Promise<void>)[] = [
    (list) => list.update({ messages: [start, first, second, message('from', text)] }),
    (list) => list.update({ messages: [start, second] }),
    (list) => list.update({ messages: [start, recalled, second] }),
    (list) => list.update({ enabled: false }),
    (list) => list.act(({ completeAll }) => completeAll()),
    (list) => list.act(() => setForeground(false)),
  ];
  for (const interrupt of interruptions) {
    const list = await play({ messages: [start] });
    await list.update({ messages: [start, first, second] });
    expect(list.show(second)).toBe('hidden hidden');
    await interrupt(list);
    expect(list.show(second)).toBe('complete complete');
  }
});

test('shows a skipped message in full, whether or not it is already being typed', async () => {
  const [first, second, third] = [reply(text, text), reply(text), reply(text)];
  const list = await play({ messages: [] });
  await list.update({ messages: [first, second, third] });
  await list.finish(first, 0);
  await list.act(({ skipMessage }) => skipMessage(second));
  expect([first, second, third].map(list.show)).toEqual(['complete typing', 'complete', 'hidden']);
  await list.act(({ skipMessage }) => skipMessage(first));
  expect([first, third].map(list.show)).toEqual(['complete complete', 'typing']);
});

test('types nothing with reduced motion', async () => {
  mockIsMotionReduced = true;
  const [first, second] = [reply(text), reply(text)];
  const list = await play({ messages: [first] });
  await list.update({ messages: [first, second] });
  expect([first, second].map(list.show)).toEqual(['complete', 'complete']);
});

test('types the latest reply of the new session when the session changes', async () => {
  const [first, other] = [reply(text), reply(text)];
  const list = await play({ messages: [first] });
  await list.update({ sessionId: 't', messages: [other] });
  expect(list.show(other)).toBe('typing');
});

test('types the last text again when the user returns to the app, but not after a video', async () => {
  const latest = reply(text, text);
  const list = await play({ messages: [latest] });
  const leaveAndReturn = () =>
    list.act(() => {
      setForeground(false);
      setForeground(true);
    });
  await list.finish(latest, 1);
  await leaveAndReturn();
  expect(list.show(latest)).toBe('complete typing');

  beginVideoFullscreenSession();
  await leaveAndReturn();
  expect(list.show(latest)).toBe('complete complete');
  endVideoFullscreenSession();
  await leaveAndReturn();
  expect(list.show(latest)).toBe('complete complete');
});
