import { renderHook } from '@testing-library/react-native';
import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import { FrontSkill } from './FrontSkill';
import { useRunFrontSkill } from './useRunFrontSkill';

const NOW = 1_700_000_000_000;

const skillReturn = (output: string, createdAt?: number, error?: string): ChatMessage => ({
  displayRole: 'from',
  content: MsgContentMaker.makeSystemSkillReturn({ skillId: 'draw', output, error }),
  createdAt,
});

test('runs the handler of each recent skill output once', async () => {
  jest.spyOn(Date, 'now').mockReturnValue(NOW);
  const draw = jest.fn();
  FrontSkill.register('draw', draw);
  const messages = [
    skillReturn('old', NOW - 30_001),
    skillReturn('fresh', NOW - 30_000),
    skillReturn('failed', NOW, '没有画出来'),
    skillReturn('timeless'),
  ];
  const { rerender } = await renderHook(useRunFrontSkill, { initialProps: { messages } });
  await rerender({ messages: [...messages, skillReturn('next', NOW)] });
  expect(draw.mock.calls).toEqual([['fresh'], ['next']]);
});
