import { renderHook } from '@testing-library/react-native';
import { withBillingInsufficientAtEnd } from '@/features/conversation/billing/billingRow';
import { lightImpact } from '@/platform/device/haptics';
import { ContentItemType, MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { useIncomingMessageHaptic } from './useIncomingMessageHaptic';

jest.mock('@/platform/device/haptics');

const message = (value: string, displayRole: ChatMessage['displayRole'] = 'to'): ChatMessage => ({
  displayRole,
  content: MsgContentMaker.makeUserOrAgentByLLM({
    contents: [{ type: ContentItemType.Text, value }],
  }),
});

test('vibrates only for new messages of the story', async () => {
  const [old, older, own, answer] = [
    message('旧'),
    message('更旧'),
    message('我', 'from'),
    message('新'),
  ];
  const { rerender } = await renderHook(useIncomingMessageHaptic, {
    initialProps: { messages: [old], enabled: false },
  });
  const balances = { energy: 0, energy_pack: 0, energy_total: 0, earnings: 0 };
  const show = async (messages: ChatMessage[]) => {
    jest.mocked(lightImpact).mockClear();
    await rerender({ messages, enabled: true });
    return jest.mocked(lightImpact).mock.calls.length;
  };
  expect(await show([old])).toBe(0);
  expect(await show([older, old])).toBe(0);
  expect(await show([older, old, own])).toBe(0);
  expect(await show([older, old, own, answer])).toBe(1);
  expect(await show([older, old, own])).toBe(0);
  const energy = { insufficientAiEnergy: true, balances };
  expect(await show(withBillingInsufficientAtEnd([older, old, own], energy))).toBe(0);
});
