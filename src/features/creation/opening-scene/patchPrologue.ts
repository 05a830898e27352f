import { ChatMessageType } from '@/shared/chat/message-content';
import type { AgentPrologue } from '@/shared/creation/types';

/** Returns the opening with the changes, or a new one if the draft has none. */
export function patchPrologue(
  prologue: AgentPrologue | null | undefined,
  patch: Partial<Omit<AgentPrologue, 'type'>>,
): AgentPrologue {
  return { contents: [], ...prologue, ...patch, type: ChatMessageType.UserOrAgentMessage };
}
