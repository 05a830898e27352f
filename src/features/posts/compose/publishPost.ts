import { amongNew } from '@/platform/server/amongNew';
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
  mediaFiles: PostMedia;
  /** Tell the same text with other pictures from a second try. */
  mediaUris: readonly string[];
};

/** Gives the new post, which is there once also when the answer gets lost; null, with a toast, if none. */
export async function publishPost(
  bodyParams: NewPost,
  { mediaFiles, mediaUris }: ChosenMedia = { mediaFiles: {}, mediaUris: [] },
): Promise<PostRecord | null> {
  const pictureCount = mediaFiles.images?.length ?? 0;
  const published = apiConfessionsCreate(
    { bodyParams },
    {
      mediaFiles,
      // A form has no text that would tell it from another one, and an upload takes its time.
      ...(mediaUris.length > 0 && {
        wish: JSON.stringify(['post', bodyParams, mediaUris]),
        patience: 'long',
      }),
      ifLost: amongNew({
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
  const post = await awaitPost(published, '发表失败');
  // Its writer may be back among the posts already.
  if (post) tellPostNews({ postId: post.confession_id, post });
  return post;
}
