import type { ServerUser, Users } from './users';
import type { Works } from './works';

/** Returns the name and avatar of a user, a character or the viewer's own copy of a character. */
export function getNameAndAvatar(
  { users, works }: { users: Users; works: Works },
  userId: string,
  viewer: ServerUser | undefined,
): { nickname: string; avatar_url: string } {
  const { draft } = works.findOwnCopy(userId, viewer) ?? works.find(userId) ?? {};
  const profile = draft?.userFields ?? users.find(userId);
  return { nickname: profile?.nickname ?? '', avatar_url: profile?.avatar_url ?? '' };
}
