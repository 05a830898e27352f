import { applyEnergySnapshot } from '@/platform/energy/energyBalances';
import { useEnergyStore } from '@/platform/energy/useEnergyStore';
import {
  type ChatMessageContent,
  ContentItemType,
  getContentItems,
  isLocalBillingNotice,
  MsgContentMaker,
} from '@/shared/chat/message-content';
import { appendNewMessages, type ChatMessage } from '@/shared/chat/message-list';
import type { ChatMessagesPage } from '@/shared/chat/records';

/** The part of a response that concerns the energy for the counterpart's replies. */
export type EnergyState = Pick<ChatMessagesPage, 'insufficientAiEnergy' | 'balances'>;

export function formatBillingInsufficientText(energyTotal: number): string {
  return `由于能量不足（剩余${Math.max(0, energyTotal)}点），TA暂时无法回复您。`;
}

export function readBillingInsufficientText(content: ChatMessageContent): string {
  const item = getContentItems(content)[0];
  return item?.type === ContentItemType.Text ? item.value : '';
}

/** Adds the low-energy notice to the end of the list or removes it, as the response requires. */
export function withBillingInsufficientAtEnd(
  rows: readonly ChatMessage[],
  { insufficientAiEnergy, balances }: EnergyState,
): ChatMessage[] {
  const others = rows.filter((row) => !isLocalBillingNotice(row));
  if (!insufficientAiEnergy || !balances) return others;

  const text = formatBillingInsufficientText(balances.energy_total);
  const existing = rows.find(isLocalBillingNotice);
  // An unchanged notice keeps its row object, otherwise each poll would re-render the list.
  if (existing && readBillingInsufficientText(existing.content) === text) {
    return [...others, existing];
  }
  const content = MsgContentMaker.makeUserOrAgentBillingInsufficient(text);
  return appendNewMessages(others, [{ displayRole: 'to', content, createdAt: Date.now() }]);
}

export function mergeNewMessagesWithBilling(
  rows: readonly ChatMessage[],
  newRows: readonly ChatMessage[],
  energy: EnergyState,
): ChatMessage[] {
  const merged = newRows.length > 0 ? appendNewMessages(rows, newRows) : rows;
  return withBillingInsufficientAtEnd(merged, energy);
}

export function syncChatBillingFromGetMessages({
  insufficientAiEnergy,
  balances,
}: EnergyState): EnergyState {
  applyEnergySnapshot(balances);
  return { insufficientAiEnergy, balances };
}

/** Returns false while the balance is unknown, which the store marks with -1. */
export function isAiEnergyInsufficient(): boolean {
  return useEnergyStore.getState().energy_total === 0;
}

export function requireAiEnergy({ onAllowed }: { onAllowed: () => void }): boolean {
  const isAllowed = !isAiEnergyInsufficient();
  if (isAllowed) onAllowed();
  return isAllowed;
}
