import { ChatMessageType } from '@/shared/chat/message-content';
import type { AgentPrologue } from '@/shared/creation/types';

/** Changes a part of an opening; a draft without one gets it. */
export function patchPrologue(
  prologue: AgentPrologue | null | undefined,
  patch: Partial<Omit<AgentPrologue, 'type'>>,
): AgentPrologue {
  return { contents: [], ...prologue, ...patch, type: ChatMessageType.UserOrAgentMessage };
}
