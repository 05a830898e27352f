import { findNewEntry } from '@/platform/server/findNewEntry';
import type { PostRecord } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import {
  apiConfessionsCreate,
  apiConfessionsGetListByUserId,
  type NewPost,
  type PostMedia,
} from '../api';
import { notifyPostChange } from '../postChanges';
import { awaitPost } from './awaitPost';

type ChosenMedia = {
  mediaFiles: PostMedia;
  /**
   * URIs of the files on the device. They distinguish a retry from a post with the same text but
   * other files.
   */
  mediaUris: readonly string[];
};

/** Publishes a post and returns it. If that fails, shows a message and returns null. */
export async function publishPost(
  bodyParams: NewPost,
  { mediaFiles, mediaUris }: ChosenMedia = { mediaFiles: {}, mediaUris: [] },
): Promise<PostRecord | null> {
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
      ifLost: findNewEntry({
        read: async (options) =>
          (await apiConfessionsGetListByUserId({ params: { keyword: '' } }, options)).items,
        idOf: ({ confession_id }) => confession_id,
        find: (posts) =>
          posts.find(
            ({ content, image_urls }) =>
              trimText(content) === trimText(bodyParams.content) &&
              (image_urls ?? []).length === pictureCount,
          ),
      }),
    },
  );
  const post = await awaitPost(request, '发表失败');
  // The author may already be back on the moments feed. This event makes the feed check for the new
  // post.
  if (post) notifyPostChange({ postId: post.confession_id, post });
  return post;
}
