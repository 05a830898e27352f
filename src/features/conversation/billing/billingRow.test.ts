import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import { MsgContentMaker } from '@/shared/chat/message-content';
import type { ChatMessage } from '@/shared/chat/message-list';
import {
  isAiEnergyInsufficient,
  mergeNewMessagesWithBilling,
  readBillingInsufficientText,
} from './billingRow';

const row = (createdAt: number): ChatMessage => ({
  displayRole: 'to',
  content: MsgContentMaker.makeUserOrAgentByFront({ contents: [] }),
  createdAt,
});
const lowEnergy = (energy_total: number) => ({
  insufficientAiEnergy: true,
  balances: { energy: energy_total, energy_pack: 0, energy_total, earnings: 0 },
});

test('keeps the notice last and up to date, and removes it once there is enough energy', () => {
  const first = mergeNewMessagesWithBilling([row(10)], [], lowEnergy(2.5));
  const newRow = row(Date.now() + 60_000);
  const second = mergeNewMessagesWithBilling(first, [newRow], lowEnergy(0));
  expect(second.map((message) => readBillingInsufficientText(message.content))).toEqual([
    '',
    '',
    '由于能量不足（剩余0点），TA暂时无法回复您。',
  ]);
  expect(mergeNewMessagesWithBilling(second, [], {})).toEqual([first[0], newRow]);
  expect(mergeNewMessagesWithBilling(second, [], { insufficientAiEnergy: true })).toHaveLength(2);
});

test.each([
  [-1, false],
  [0, true],
  [0.000001, false],
])('counts a balance of %d as used up: %s', (energy_total, isShort) => {
  useEnergyStore.setState({ energy_total });
  expect(isAiEnergyInsufficient()).toBe(isShort);
});
