import { appendMultipartFormFile } from '@/features/media/picker/postMultipartFiles';
import type { UploadFilePart } from '@/features/media/picker/types';
import { apiClient } from '@/platform/server/apiClient';
import type { ApiCallOptions } from '@/platform/server/httpClient';
import type { ReadOptions } from '@/platform/server/readOptions';
import { type BlockTarget, isBlocked } from '@/platform/user/blocks/isBlocked';
import type { CommentRecord } from '@/shared/social/comment';
import type { VoteType } from '@/shared/social/moderation';
import type { PostRecord, VoteResult } from '@/shared/social/post';
import type { CursorPage } from '@/ui/list/createCursorPager';
import type { ForumRelated } from './types';

const MEDIA_POST_TIMEOUT_MS = 60_000;

/** Loads one of the user's own posts. */
export function apiConfessionsGetById(
  { params }: { params: { id: string } },
  options?: ReadOptions,
) {
  return apiClient.get<PostRecord | null>('/confessions/getById', { ...options, params });
}

export function apiConfessionsGetPublicById(
  { params }: { params: { id: string } },
  options?: ReadOptions,
) {
  return apiClient.get<PostRecord | null>('/confessions/getPublicById', { ...options, params });
}

/** Lists the user's own posts. */
export function apiConfessionsGetListByUserId(
  { params }: { params: { cursor?: number; keyword: string } },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<PostRecord>>('/confessions/getListByUserId', {
    ...options,
    params,
  });
}

export type NewPost = { content?: string; is_public?: boolean };

/** Either images or one video, never both. */
export type PostMediaFiles = { images?: readonly UploadFilePart[]; video?: UploadFilePart };

export async function apiConfessionsCreate(
  { bodyParams }: { bodyParams: NewPost },
  {
    mediaFiles: { images = [], video } = {},
    ...options
  }: ApiCallOptions<PostRecord | null> & { mediaFiles?: PostMediaFiles } = {},
): Promise<PostRecord | null> {
  if (images.length > 0 && video) throw new Error('图片和视频不能同时使用');
  if (images.length === 0 && !video) {
    return apiClient.post('/confessions/create', bodyParams, options);
  }
  const form = new FormData();
  const content = bodyParams.content?.trim();
  if (content) form.append('content', content);
  for (const image of images) appendMultipartFormFile(form, image, 'images');
  if (video) appendMultipartFormFile(form, video, 'video');
  return apiClient.post('/confessions/create', form, {
    headers: { 'Content-Type': 'multipart/form-data' },
    timeout: MEDIA_POST_TIMEOUT_MS,
    ...options,
  });
}

export function apiConfessionsUpdate({
  params,
  bodyParams,
}: {
  params: { id: string };
  bodyParams: { content: string; is_public: boolean };
}) {
  return apiClient.post<PostRecord | null>('/confessions/update', bodyParams, {
    params,
    ifLost: 'sendAgain',
  });
}

/** Returns a truthy value if the post was deleted. */
export function apiConfessionsDelete(
  { bodyParams }: { bodyParams: { id: string } },
  options?: ApiCallOptions<unknown>,
) {
  return apiClient.post<unknown>('/confessions/delete', bodyParams, options);
}

export async function apiConfessionsPurify({ params }: { params: { id: string } }): Promise<void> {
  await apiClient.post('/confessions/purify', undefined, {
    params,
    isDone: async (options) => (await apiConfessionsGetById({ params }, options))?.is_purified,
    patience: 'long',
  });
}

export function apiConfessionsVotesVote(
  {
    bodyParams,
  }: {
    bodyParams: {
      related_type: ForumRelated['type'];
      related_id: string;
      vote_type: VoteType;
    };
  },
  options?: ApiCallOptions<VoteResult>,
) {
  return apiClient.post<VoteResult>('/confessions/votes/vote', bodyParams, options);
}

export function apiConfessionsCommentsGetListByConfessionId(
  { params }: { params: { confessionId: string; cursor?: number; limit?: number; sort?: string } },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<CommentRecord>>('/confessions/comments/getListByConfessionId', {
    ...options,
    params,
  });
}

/** Lists the user's own comments. */
export function apiConfessionsCommentsGetListByUserId(
  { params }: { params: { cursor?: number; keyword: string } },
  options?: ReadOptions,
) {
  return apiClient.get<CursorPage<CommentRecord>>('/confessions/comments/getListByUserId', {
    ...options,
    params,
  });
}

/** May return null for a comment that was created. */
export function apiConfessionsCommentsCreate(
  {
    bodyParams,
  }: { bodyParams: { confession_id: string; parent_comment_id?: string; content: string } },
  options?: ApiCallOptions<CommentRecord | null>,
) {
  return apiClient.post<CommentRecord | null>('/confessions/comments/create', bodyParams, options);
}

/** Returns a truthy value if the comment was deleted. */
export function apiConfessionsCommentsDelete(
  { bodyParams }: { bodyParams: { id: string } },
  options?: ApiCallOptions<unknown>,
) {
  return apiClient.post<unknown>('/confessions/comments/delete', bodyParams, options);
}

export function apiBlocksCreate({ bodyParams }: { bodyParams: BlockTarget }) {
  return apiClient.post<{ success: boolean } | null>('/blocks/create', bodyParams, {
    isDone: async (options) => (await isBlocked(bodyParams, options)) && { success: true },
  });
}

export async function apiBlocksDelete({ bodyParams }: { bodyParams: BlockTarget }): Promise<void> {
  await apiClient.post('/blocks/delete', bodyParams, {
    isDone: async (options) => !(await isBlocked(bodyParams, options)),
  });
}

/** Records that the user has accepted the user agreement. */
export async function apiUsersUpdateEulaAgreement(): Promise<void> {
  await apiClient.post('/users/updateEulaAgreement', undefined, { ifLost: 'sendAgain' });
}
