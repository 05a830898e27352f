import { apiClient } from '@/platform/server/apiClient';

export async function apiChatGetBlueprintAgentList(): Promise<{ items: unknown[] }> {
  const { data } = await apiClient.get('/chat/getBlueprintAgentList');
  return data.data;
}
