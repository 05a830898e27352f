import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { LookOptions } from '@/platform/server/lookForOutcome';
import type { CreationBlueprintDraft } from '@/shared/creation/blueprint';
import type { CreationDraft } from '@/shared/creation/types';

export type OfWork = { params: { targetUserId: string } };
type WithDraft = { bodyParams: { draft: CreationDraft } };

export function apiCreationCreateBlueprint(
  { bodyParams }: { bodyParams: { creationDraft: CreationDraft } },
  options?: ApiCallOptions,
): Promise<{ creatingUserId: string } | null> {
  return apiClient.post('/creation/createBlueprint', bodyParams, options);
}

export async function apiCreationSaveDraft({
  params,
  bodyParams,
}: OfWork & WithDraft): Promise<void> {
  await apiClient.post('/creation/saveDraft', bodyParams, { params });
}

export function apiCreationPublish(
  { params, bodyParams }: OfWork & WithDraft,
  options?: ApiCallOptions,
): Promise<{ submitted_for_review?: boolean } | null> {
  return apiClient.post('/creation/publish', bodyParams, { ...options, params });
}

export async function apiCreationGetDraft(
  { params }: OfWork,
  options?: Partial<LookOptions>,
): Promise<CreationBlueprintDraft> {
  const work = await apiClient.get<CreationBlueprintDraft | null>('/creation/getDraft', {
    ...options,
    params,
  });
  assertFound(work?.draft, '作品不存在或已删除');
  return work;
}

export async function apiCreationCancelReview(
  { params }: OfWork,
  options?: ApiCallOptions,
): Promise<void> {
  await apiClient.post('/creation/cancelReview', {}, { ...options, params });
}

/** Makes a published, pending or rejected version the work's saved draft. */
export async function apiCreationRestoreDraftFromVersion(
  { params, bodyParams }: OfWork & { bodyParams: { creationVersionId: string } },
  options?: ApiCallOptions,
): Promise<void> {
  await apiClient.post('/creation/restoreDraftFromVersion', bodyParams, { ...options, params });
}
