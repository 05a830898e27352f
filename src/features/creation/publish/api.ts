import { isSameAuthorText } from '@/features/creation-kit/stores/isSameText';
import { assertFound } from '@/platform/server/ApiClientError';
import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import type { CreationBlueprintDraft } from '@/shared/creation/blueprint';
import { normalizeDraft } from '@/shared/creation/normalize-draft';
import type { CreationDraft } from '@/shared/creation/types';

export type OfWork = { params: { targetUserId: string } };
type WithDraft = { bodyParams: { draft: CreationDraft } };

/**
 * Long time limits, so that the outcome of a write without a response is usually known before the
 * next write.
 */
const DRAFT_WRITE_OPTIONS = { patience: 'long' } as const;

export function apiCreationCreateBlueprint(
  { bodyParams }: { bodyParams: { creationDraft: CreationDraft } },
  options?: ApiCallOptions<{ creatingUserId: string } | null>,
): Promise<{ creatingUserId: string } | null> {
  return apiClient.post('/creation/createBlueprint', bodyParams, {
    ...DRAFT_WRITE_OPTIONS,
    ...options,
  });
}

export async function apiCreationSaveDraft(
  { params, bodyParams }: OfWork & WithDraft,
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/creation/saveDraft', bodyParams, {
    ...DRAFT_WRITE_OPTIONS,
    params,
    // If the response is lost, the save isn't sent again, because a late duplicate could overwrite
    // a newer text.
    ifLost: async (options) =>
      isSameAuthorText((await apiCreationGetDraft({ params }, options)).draft, bodyParams.draft),
    ...options,
  });
}

export function apiCreationPublish(
  { params, bodyParams }: OfWork & WithDraft,
  options?: ApiCallOptions<{ submitted_for_review?: boolean } | null>,
): Promise<{ submitted_for_review?: boolean } | null> {
  return apiClient.post('/creation/publish', bodyParams, { ...options, params });
}

export async function apiCreationGetDraft(
  { params }: OfWork,
  options?: Partial<ReadOptions>,
): Promise<CreationBlueprintDraft> {
  const work = await apiClient.get<CreationBlueprintDraft | null>('/creation/getDraft', {
    ...options,
    params,
  });
  assertFound(work?.draft, '作品不存在或已删除');
  return { ...work, draft: normalizeDraft(work.draft) };
}

export async function apiCreationCancelReview(
  { params }: OfWork,
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post(
    '/creation/cancelReview',
    {},
    { ...DRAFT_WRITE_OPTIONS, ...options, params },
  );
}

/** Makes a published or rejected version the work's saved draft. */
export async function apiCreationRestoreDraftFromVersion(
  { params, bodyParams }: OfWork & { bodyParams: { creationVersionId: string } },
  options?: ApiCallOptions<unknown>,
): Promise<void> {
  await apiClient.post('/creation/restoreDraftFromVersion', bodyParams, {
    ...DRAFT_WRITE_OPTIONS,
    ...options,
    params,
  });
}
