import type { ServerUser, Users } from './users';
import type { Works } from './works';

/** Returns the name and avatar of an author: a user, a character or the viewer's copy of one. */
export function getNameAndAvatar(
  { users, works }: { users: Users; works: Works },
  userId: string,
  viewer: ServerUser | undefined,
): { nickname: string; avatar_url: string } {
  const { draft } = works.findOwnCopy(userId, viewer) ?? works.find(userId) ?? {};
  const known = draft?.userFields ?? users.find(userId);
  return { nickname: known?.nickname ?? '', avatar_url: known?.avatar_url ?? '' };
}
