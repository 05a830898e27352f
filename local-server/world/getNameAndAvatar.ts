import type { ServerUser, Users } from './users';
import { newestVersionFor, type Works } from './works';

/** Returns the name and avatar of a user, a character or the viewer's own copy of a character. */
export function getNameAndAvatar(
  { users, works }: { users: Users; works: Works },
  userId: string,
  viewer: ServerUser | undefined,
): { nickname: string; avatar_url: string } {
  const work = works.find(userId);
  const shown =
    works.findOwnCopy(userId, viewer) ?? (work && newestVersionFor(work, viewer?.user_id));
  const profile = shown?.draft.userFields ?? users.find(userId);
  return { nickname: profile?.nickname ?? '', avatar_url: profile?.avatar_url ?? '' };
}
