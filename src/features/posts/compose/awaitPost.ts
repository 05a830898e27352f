import { showFailure } from '@/platform/server/showFailure';
import type { PostRecord } from '@/shared/social/post';

/** Gives the post that a request has stored; null, with a toast, when none came of it. */
export async function awaitPost(
  request: Promise<PostRecord | null>,
  failureText: string,
): Promise<PostRecord | null> {
  try {
    const post = await request;
    if (!post) throw new Error(failureText);
    return post;
  } catch (error) {
    showFailure(error, failureText);
    return null;
  }
}
