import { act, renderHook } from '@testing-library/react-native';
import { CHAT_LOCAL_BILLING_MESSAGE_ID, type ContentItem } from '@/shared/chat/message-content';
import type { ChatDisplayRole, ChatMessage } from '@/shared/chat/message-list';
import { findArrivedMessages, shouldScrollToEnd } from './autoScrollRules';
import { useMessageListAutoScroll } from './useMessageListAutoScroll';

jest.mock('expo-router', () => ({ useIsFocused: () => true }));

const text: ContentItem = { type: 'text', value: '嗯' };
const said = (messageId: string, displayRole: ChatDisplayRole = 'to'): ChatMessage => ({
  displayRole,
  content: { messageId, type: 'user-or-agent:message', contents: [text] },
  messageIdFromDb: messageId,
});

test('reports only messages after the last stored one as new', () => {
  const [first, sent, reply] = [said('a'), said('b', 'from'), said('c')];
  const unsent = { ...sent, messageIdFromDb: undefined };
  const notice = { ...said(CHAT_LOCAL_BILLING_MESSAGE_ID), messageIdFromDb: undefined };
  const known = new Map([first, unsent, notice].map((row) => [row.content.messageId, row]));
  expect(findArrivedMessages([said('old', 'from'), first, unsent], known)).toEqual([]);
  for (const last of [unsent, sent, notice]) {
    expect(findArrivedMessages([first, reply, last], known)).toEqual([reply]);
  }
});

test.each([
  ['a message by the user', 'from', 900, false, true],
  ['a reply while the user is near the end', 'to', 50, false, true],
  ['a reply while the user is further up', 'to', 51, false, false],
  ['a reply that the list follows on its own', 'to', 0, true, false],
] as const)(
  'decides whether to scroll after %s (%#)',
  (_, role, distanceFromEnd, isFollowingEnd, expected) => {
    const position = { offset: 500, distanceFromEnd, isFollowingEnd };
    expect(shouldScrollToEnd([said('new', role)], position)).toBe(expected);
    expect(shouldScrollToEnd([], position)).toBe(false);
  },
);

test('scrolls once to a new section, but not if the user has scrolled away, even slowly', async () => {
  const goTo = jest.fn();
  const { result, rerender } = await renderHook(
    (id: string | null) =>
      useMessageListAutoScroll({
        messages: [],
        sectionStart: id === null ? null : { messageId: id, rowKey: id },
      }),
    { initialProps: '1' as string | null },
  );
  const { ref, onDrag, onScroll } = result.current.listProps;
  Object.assign(ref, { current: { goTo } });
  const scrollTo = (distanceFromEnd: number) =>
    act(() => onScroll({ offset: 500, distanceFromEnd, isFollowingEnd: false }));
  onDrag();
  await scrollTo(20);
  await scrollTo(600);
  await rerender('2');
  expect(goTo).not.toHaveBeenCalled();
  await scrollTo(20);
  await rerender('3');
  for (const id of [null, '3']) await rerender(id);
  expect(goTo.mock.calls).toEqual([['3']]);
});
