import { apiClient } from '@/platform/server/apiClient';

/** The stories whose cast uses the work; a title may be empty. */
export type CreationDeleteImpact = { skits: { nickname: string }[] };

export async function apiCreationGetDeleteImpact({
  params,
}: {
  params: { targetUserId: string };
}): Promise<CreationDeleteImpact> {
  const { data } = await apiClient.get('/creation/getDeleteImpact', { params });
  return data.data;
}

export async function apiCreationDeleteBlueprint({
  params,
}: {
  params: { targetUserId: string };
}): Promise<void> {
  await apiClient.post('/creation/deleteBlueprint', {}, { params });
}
