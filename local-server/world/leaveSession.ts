import type { World } from '../world';
import { peerIdOf, type Session } from './sessions';
import type { ServerUser } from './users';

/**
 * Deletes a conversation for the viewer. Another user keeps the messages. With a character or a
 * story it is removed, so that the next one starts from scratch.
 */
export function leaveSession({ sessions, users }: World, session: Session, viewer: ServerUser) {
  if (users.find(peerIdOf(session, viewer))) session.histories.delete(viewer.user_id);
  else sessions.remove(session);
}
