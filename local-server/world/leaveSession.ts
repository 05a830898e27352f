import type { World } from '../world';
import { peerIdOf, type Session } from './sessions';
import type { ServerUser } from './users';

/**
 * Deletes a chat. A chat with another user is deleted only for the viewer. A chat with a character
 * or a story is removed entirely, so that the next one starts from scratch.
 */
export function leaveSession({ sessions, users }: World, session: Session, viewer: ServerUser) {
  if (users.find(peerIdOf(session, viewer))) session.histories.delete(viewer.user_id);
  else sessions.remove(session);
}
