import { apiClient } from '@/platform/server/apiClient';

/** The stories whose cast uses the work; a title may be empty. */
export type CreationDeleteImpact = { skits: { nickname: string }[] };

export function apiCreationGetDeleteImpact({ params }: { params: { targetUserId: string } }) {
  return apiClient.get<CreationDeleteImpact>('/creation/getDeleteImpact', { params });
}

export async function apiCreationDeleteBlueprint({
  params,
}: {
  params: { targetUserId: string };
}): Promise<void> {
  await apiClient.post('/creation/deleteBlueprint', {}, { params });
}
