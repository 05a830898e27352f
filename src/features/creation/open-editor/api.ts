import { apiClient } from '@/platform/server/apiClient';
import type { AgentMode } from '@/shared/chat/sessions';
import type { CreationDraft } from '@/shared/creation/types';

export async function apiCreationGetDraft({
  params,
}: {
  params: { targetUserId: string };
}): Promise<{ draft: CreationDraft }> {
  const { data } = await apiClient.get('/creation/getDraft', { params });
  return data.data;
}

/** What the viewer has changed in their own copy of a work. */
export async function apiForkCustomGetSettings({
  params,
}: {
  params: { forkUserId: string };
}): Promise<{ agent_mode: AgentMode }> {
  const { data } = await apiClient.get('/forkCustom/getSettings', { params });
  return data.data;
}
