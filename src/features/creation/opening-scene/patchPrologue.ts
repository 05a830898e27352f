import { ChatMessageType } from '@/shared/chat/message-content';
import type { AgentPrologue } from '@/shared/creation/types';

/** Applies changes to an opening. Creates the opening if the draft has none. */
export function patchPrologue(
  prologue: AgentPrologue | null | undefined,
  patch: Partial<Omit<AgentPrologue, 'type'>>,
): AgentPrologue {
  return { contents: [], ...prologue, ...patch, type: ChatMessageType.UserOrAgentMessage };
}
