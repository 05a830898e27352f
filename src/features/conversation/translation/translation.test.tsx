import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text } from 'react-native';
import { fakeServer } from '@/platform/server/fakeServer';
import {
  type ContentItem,
  ContentItemType,
  getContentItems,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { PromiseDefer } from '@/shared/util/promise-defer';
import { message as toast } from '@/ui/overlays/toast/message';
import type { BubblePart, ChatTranslationHandle } from '../types';
import { ChatTranslation } from './ChatTranslation';
import { useChatTranslation } from './useChatTranslation';
import { useMessageTranslationRow } from './useMessageTranslationRow';

const showError = jest.spyOn(toast, 'error').mockReturnValue();

/** The server's pending responses by message id. */
const answers = new Map<unknown, PromiseDefer<unknown>>();
beforeEach(() => {
  showError.mockClear();
  answers.clear();
  fakeServer(async ({ data }) => {
    const response = new PromiseDefer<unknown>();
    answers.set(Number(JSON.parse(data).messageIdFromDb), response);
    return { data: await response.promise };
  });
});

const say = (value: string, translated?: string): ContentItem => ({
  type: ContentItemType.Text,
  value,
  translation: translated ? { text: translated, sourceText: 'Hello' } : undefined,
});
const translate = (contentIndex: number, sourceText: string, text: string) => ({
  contentIndex,
  translation: { sourceText, text },
});

function reply(id: number | undefined, ...contents: ContentItem[]): ChatMessage {
  const content = MsgContentMaker.makeUserOrAgentByFront({ contents });
  return { displayRole: 'to', content, messageIdFromDb: id };
}

type RowProps = { message: ChatMessage; index: number; chatTranslation: ChatTranslationHandle };

function Row({ message, index, chatTranslation }: RowProps) {
  const bubblePart: BubblePart = { kind: 'content', index };
  const { rowActions, display } = useMessageTranslationRow({
    message,
    bubblePart,
    chatTranslation,
  });
  const name = `${message.messageIdFromDb}.${index}`;
  return (
    <>
      {rowActions.canTranslate && (
        <Text onPress={() => void rowActions.onTranslate?.()}>{`翻译${name}`}</Text>
      )}
      {rowActions.hasTranslation && (
        <Text onPress={rowActions.onToggleTranslation}>{`开合${name}`}</Text>
      )}
      <ChatTranslation {...display} />
    </>
  );
}

function Page({ initial }: { initial: ChatMessage[] }) {
  const [messages, setMessages] = useState(initial);
  const chatTranslation = useChatTranslation({ messages, setMessages });
  return messages.flatMap((message) =>
    getContentItems(message.content).map((_, index) => {
      const key = `${message.content.messageId}:${index}`;
      return <Row key={key} message={message} index={index} chatTranslation={chatTranslation} />;
    }),
  );
}

const open = (...initial: ChatMessage[]) => render(<Page initial={initial} />);
const texts = () => screen.queryAllByText(/./).map(({ props }) => props.children);
const press = (text: string) => fireEvent.press(screen.getByText(text));
const answer = (id: number, translations?: unknown) =>
  act(async () => answers.get(id)?.resolve({ translations }));

test("offers to translate the counterpart's stored texts, unless they have a current translation", async () => {
  const image: ContentItem = { type: ContentItemType.Image, value: 'a.png' };
  const narration: ContentItem = { type: ContentItemType.Narrator, value: 'She waves.' };
  await open(
    { ...reply(1, say('Hi')), displayRole: 'from' },
    reply(undefined, say('Hi')),
    reply(3, image, narration, say(' '), say('Hello '), say('Hello', '你好'), say('Bye', '你好')),
  );
  expect(texts()).toEqual(['翻译3.3', '开合3.4', '翻译3.5']);
  await press('开合3.4');
  expect(texts()).toContain('你好');
});

test('ends only the matching loading state when several translations are pending', async () => {
  await open(reply(1, say('Hi')), reply(2, say('Bye'), say('Bye bye')));
  await press('翻译1.0');
  await press('翻译2.0');
  expect(texts().filter((text) => text === '翻译中')).toHaveLength(2);

  await answer(2, [translate(0, 'Bye', '再见'), translate(1, 'Bye bye', '拜拜')]);
  expect(texts()).toEqual(['翻译1.0', '翻译中', '开合2.0', '再见', '开合2.1', '拜拜']);
  await answer(1, [translate(0, 'Hi', '嗨')]);
  expect(texts()).toContain('嗨');
  await press('开合1.0');
  expect(texts()).not.toContain('嗨');
});

test.each([
  ['refers to a missing item', [translate(0, 'Hi', '嗨'), translate(1, 'Hi', '嗨')]],
  ['contains no translation', []],
])('changes nothing and shows an error after a response that %s', async (_, translations) => {
  await open(reply(1, say('Hi')));
  await press('翻译1.0');
  await answer(1, translations);
  expect(texts()).toEqual(['翻译1.0']);
  expect(showError).toHaveBeenLastCalledWith('翻译失败，请重试');
});
