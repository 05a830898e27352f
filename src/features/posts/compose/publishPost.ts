import { findNewEntry } from '@/platform/server/findNewEntry';
import { showFailure } from '@/platform/server/showFailure';
import type { PostRecord } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import {
  apiConfessionsCreate,
  apiConfessionsGetListByUserId,
  type NewPost,
  type PostMediaFiles,
} from '../api';
import { notifyPostChange } from '../postChanges';

type ChosenMedia = {
  mediaFiles: PostMediaFiles;
  /**
   * URIs of the files on the device. They distinguish a retry from a post with the same text but
   * other files.
   */
  mediaUris: readonly string[];
};

/** Browsers send line breaks in forms as CRLF, and a server may store them unchanged. */
const readText = (content: string | undefined): string =>
  trimText(content).replaceAll('\r\n', '\n');

/**
 * Publishes a post. Returns the post, or null if the server neither returns nor lists it. If the
 * post isn't published, shows a message and returns false.
 */
export async function publishPost(
  bodyParams: NewPost,
  { mediaFiles, mediaUris }: ChosenMedia = { mediaFiles: {}, mediaUris: [] },
): Promise<PostRecord | null | false> {
  const pictureCount = mediaFiles.images?.length ?? 0;
  const request = apiConfessionsCreate(
    { bodyParams },
    {
      mediaFiles,
      // Form data can't be compared, so `operationKey` identifies a retry. The patience is long
      // because uploads take longer.
      ...(mediaUris.length > 0 && {
        operationKey: JSON.stringify(['post', bodyParams, mediaUris]),
        patience: 'long',
      }),
      requiredField: 'confession_id',
      ifLost: findNewEntry({
        read: async (options) =>
          (await apiConfessionsGetListByUserId({ params: { keyword: '' } }, options)).items,
        idOf: ({ confession_id }) => confession_id,
        find: (posts) =>
          posts.find(
            ({ content, image_urls }) =>
              readText(content) === readText(bodyParams.content) &&
              (image_urls ?? []).length === pictureCount,
          ),
      }),
    },
  );
  let post: PostRecord | null;
  try {
    post = await request;
  } catch (error) {
    showFailure(error, '发表失败');
    return false;
  }
  if (!post?.confession_id) return null;
  // The author may already be back on the moments feed. This event makes the feed check for the new
  // post.
  notifyPostChange({ postId: post.confession_id, post });
  return post;
}
