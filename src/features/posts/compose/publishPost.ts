import { writeOnce } from '@/platform/server/writeOnce';
import type { PostRecord } from '@/shared/social/post';
import { trimText } from '@/shared/util/text';
import {
  apiConfessionsCreate,
  apiConfessionsGetListByUserId,
  type NewPost,
  type PostMedia,
} from '../api';
import { tellPostNews } from '../postNews';
import { awaitPost } from './awaitPost';

type ChosenMedia = {
  mediaFiles?: PostMedia;
  /** Tell the same text with other pictures from a second try. */
  mediaUris?: readonly string[];
};

/** Gives the new post, which is there once also when the answer gets lost; null, with a toast, if none. */
export async function publishPost(
  bodyParams: NewPost,
  { mediaFiles, mediaUris = [] }: ChosenMedia = {},
): Promise<PostRecord | null> {
  const pictureCount = mediaFiles?.images?.length ?? 0;
  const published = writeOnce<PostRecord | null, PostRecord>({
    key: JSON.stringify(['post', bodyParams, mediaUris]),
    write: (options) => apiConfessionsCreate({ bodyParams }, { ...options, mediaFiles }),
    readEntries: async (options) =>
      (await apiConfessionsGetListByUserId({ params: {} }, options)).items,
    idOf: ({ confession_id }) => confession_id,
    find: (posts) =>
      posts.find(
        ({ content, image_urls }) =>
          trimText(content) === trimText(bodyParams.content) &&
          (image_urls ?? []).length === pictureCount,
      ) ?? null,
  });
  const post = await awaitPost(published, '发表失败');
  // Its writer may be back among the posts already.
  if (post) tellPostNews({ postId: post.confession_id, post });
  return post;
}
