import { renderHook } from '@testing-library/react-native';
import { withBillingInsufficientAtEnd } from '@/features/conversation/billing/billingRow';
import { ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { findLatestStoryChoices } from './findLatestStoryChoices';
import { useSkitInspirationAutoExpand } from './useSkitInspirationAutoExpand';

type Input = Parameters<typeof useSkitInspirationAutoExpand>[0];

const section = (id: number, dialogue_choices?: string[]): ChatMessage => ({
  displayRole: 'to',
  content: {
    ...MsgContentMaker.makeUserOrAgentByLLM({
      contents: [{ type: ContentItemType.Text, value: `第${id}段` }],
      dialogue_choices,
    }),
    messageId: `m${id}`,
  },
  createdAt: id,
  messageIdFromDb: id,
});
const balances = { energy: 0, energy_pack: 0, energy_total: 0, earnings: 0 };

test('opens the choices automatically, but only for new messages', async () => {
  let input: Input = {
    messages: [section(1)],
    optionCount: 2,
    enabled: true,
    isRestoring: true,
    sending: false,
  };
  const { result, rerender } = await renderHook(useSkitInspirationAutoExpand, {
    initialProps: input,
  });
  const showsAfter = async (change: Partial<Input>) => {
    input = { ...input, ...change };
    await rerender(input);
    return result.current.showInspiration;
  };

  expect(await showsAfter({ messages: [section(1), section(2)] })).toBe(false);
  expect(await showsAfter({ isRestoring: false })).toBe(false);
  expect(await showsAfter({ sending: true })).toBe(false);
  expect(await showsAfter({ messages: [section(2), section(3)] })).toBe(false);
  expect(await showsAfter({ sending: false })).toBe(true);

  // If the latest message is retold or deleted, an older one becomes the latest. The choices don't
  // open for it.
  expect(await showsAfter({ sending: true })).toBe(false);
  expect(await showsAfter({ messages: [section(2)] })).toBe(false);
  expect(await showsAfter({ sending: false })).toBe(false);

  // The new message has choices only for the other mode. They open when the user switches to it.
  expect(await showsAfter({ messages: [section(2), section(4)], optionCount: 0 })).toBe(false);
  expect(await showsAfter({ optionCount: 1 })).toBe(true);

  expect(await showsAfter({ enabled: false, messages: [section(5)] })).toBe(true);

  // A new story gets its first message after its page has opened.
  const newStory = await renderHook(useSkitInspirationAutoExpand, {
    initialProps: { ...input, enabled: true, messages: [] },
  });
  await newStory.rerender({ ...input, enabled: true });
  expect(newStory.result.current.showInspiration).toBe(true);

  // A cleared story has no message that the choices could belong to.
  await newStory.rerender({ ...input, messages: [] });
  expect(newStory.result.current.showInspiration).toBe(false);

  // The reply can arrive while `sending` is still true.
  await newStory.rerender({ ...input, enabled: true, messages: [], sending: true });
  await newStory.rerender({ ...input, enabled: true, messages: [section(6)], sending: true });
  await newStory.rerender({ ...input, enabled: true, messages: [section(6)] });
  expect(newStory.result.current.showInspiration).toBe(true);
});

test('takes the choices only from the newest visible message of the story', () => {
  const recalled = section(3, ['走']);
  const messages = [
    section(1, ['坐']),
    section(2, ['等']),
    { ...recalled, content: { ...recalled.content, recalled_at: 4 } },
  ];
  const withNotice = withBillingInsufficientAtEnd(messages, {
    insufficientAiEnergy: true,
    balances,
  });
  expect(findLatestStoryChoices(withNotice)?.dialogue_choices).toEqual(['等']);
  expect(findLatestStoryChoices([...messages, section(5)])?.dialogue_choices).toBeUndefined();
  expect(findLatestStoryChoices([])).toBeUndefined();
});
