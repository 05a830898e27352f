import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode } from '@/shared/chat/sessions';
import type { CreationDraft } from '@/shared/creation/types';

export function apiCreationGetDraft({ params }: { params: { targetUserId: string } }) {
  return apiClient.get<{ draft: CreationDraft }>('/creation/getDraft', { params });
}

/** What the viewer has changed in their own copy of a work. */
export function apiForkCustomGetSettings({ params }: { params: { forkUserId: string } }) {
  return apiClient.get<{ agent_mode: AgentMode }>('/forkCustom/getSettings', { params });
}
