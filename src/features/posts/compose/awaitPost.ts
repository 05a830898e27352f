import { showFailure } from '@/platform/server/showFailure';
import type { PostRecord } from '@/shared/social/post';

/**
 * Waits for a request and returns the stored post. If there is none, reports the failure and
 * returns null.
 */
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
